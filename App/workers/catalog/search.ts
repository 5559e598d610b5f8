import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {
  SearchHintsData,
  SearchRecommendation,
  ServerSearchHints,
} from 'App/api/records/search';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {toRecords, unwrap, withoutNulls} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {getABSegmentSelector} from 'App/store/settings';
import {selectCurrencyName} from 'App/store/user';
import {call, delay, put, select} from 'typed-redux-saga';

type Actions = typeof catalogActions;

const NOT_FOUND = 404;

function* requestStatuses(items: readonly {id: number}[], listId: string) {
  if (items.length) {
    const ids = items.map(({id}) => id);
    yield* put(itemStatusActions.itemStatusRequest({ids, listId}));
  }
}

/** Removes hints without a name, because the user can't select them. */
const named = <Hint extends {name?: string}>(hints: Hint[]) => hints.filter(({name}) => name);

const toHints = (tips: ServerSearchHints): SearchHintsData => ({
  products: unwrap(tips.products),
  categories: named(unwrap(tips.categories)).map(({category, ...hint}) => ({
    categoryPath: category,
    ...hint,
  })),
  trademarks: named(unwrap(tips.trademarks)),
  popularRequests: named(unwrap(tips.popularRequests)),
  suggests: unwrap(tips.suggests).filter(({text, query}) => text && query),
  infoLinks: named(unwrap(tips.infoLinks)),
  manualRedirect: tips.manualRedirect ?? undefined,
});

export function* getSearchHints(api: Api, {q, atOnce}: ReturnType<Actions['searchHintsRequest']>) {
  const {activeScreen} = MutableConstants.screens;
  if (!atOnce) {
    // Wait for a longer pause in typing. The search field has already waited for a short one.
    yield* delay(TimeDelay.delay300);
  }
  const {ok, data} = yield* call(api.getSearchHints, q);
  if (!ok) {
    yield* put(catalogActions.searchHintsFailure());
    return;
  }
  const hints = toHints(withoutNulls(data ?? {}));
  yield* put(catalogActions.searchHintsSuccess(hints));
  yield* requestStatuses(hints.products, activeScreen);
}

export function* getSearchRecommendations(
  api: Api,
  {isEmptyHistory}: ReturnType<Actions['searchRecommendationsRequest']>,
) {
  const {activeScreen} = MutableConstants.screens;
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getSearchRecommendations, isEmptyHistory, currency);
  const records = ok ? toRecords(withoutNulls(data ?? [])) : undefined;
  if (!records) {
    yield* put(catalogActions.searchRecommendationsFailure());
    return;
  }
  const blocks = records.map(block => ({
    ...block,
    items: block.items ?? [],
  })) as SearchRecommendation[];
  yield* put(catalogActions.searchRecommendationsSuccess(blocks));
  const items = blocks.flatMap(block => (block.type === 'items' ? block.items : []));
  yield* requestStatuses(items, activeScreen);
}

/** Uploads the photo, gives the service time to analyse it, and then loads the results. */
export function* sendSearchPhoto(
  api: Api,
  {searchPhoto, onProgress, ...reply}: ReturnType<Actions['sendSearchPhotoRequest']>,
) {
  const segment = (yield* select(getABSegmentSelector))?.value ?? '';
  // The service stores its results under this id. Browsers hide the analytics id from scripts, so
  // create one there.
  const uid = IvuAnalytics.ivuUid || Math.random().toString(36).slice(2);
  IvuAnalytics.searchPhoto();
  const sent = yield* call(api.requestItemsFromPhoto, searchPhoto, uid, onProgress, segment);
  if (sent.ok && !sent.data?.errors?.length) {
    yield* delay(TimeDelay.delay2000);
    const {ok, data} = yield* call(api.getItemsFromPhoto, uid);
    if (ok && !data?.errors?.length) {
      reply.onSuccess(data?.ids ?? []);
      return;
    }
  }
  reply.onFailure();
}

export function* searchByBarcode(
  api: Api,
  {barcode, onSuccess, onFailure}: ReturnType<Actions['searchByBarcodeRequest']>,
) {
  const {ok, status, data} = yield* call(api.searchByBarcode, barcode);
  // Status 404 isn't a failure: no item has this barcode.
  if (ok || status === NOT_FOUND) {
    onSuccess(ok ? data?.items?.[0] : undefined);
  } else {
    onFailure();
  }
}
