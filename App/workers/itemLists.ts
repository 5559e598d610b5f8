import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logScreen, logScreenView} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {ItemListAnswer} from 'App/api/records/itemList';
import type {SearchHistoryEntry} from 'App/api/records/user';
import {MutableConstants} from 'App/config/MutableConstants';
import {parseErrors} from 'App/helpers/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector} from 'App/store/catalog/filters';
import {type ItemListRequest, isSearchList} from 'App/store/catalog/itemLists';
import {categoryActions} from 'App/store/category';
import {itemStatusActions} from 'App/store/itemStatus';
import {getSelectedCityId} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyName, userActions} from 'App/store/user';
import {mapValues} from 'es-toolkit/object/mapValues';
import {call, put, select} from 'typed-redux-saga';
import {type Binding, latest, latestPer} from './bindings';

/** A search that finds one item is remembered as that item. */
const toHistoryEntry = (
  query: string,
  {items = [], suggest}: ItemListAnswer,
): SearchHistoryEntry =>
  items[0] && items.length === 1
    ? {
        type: 'item',
        id: items[0].id,
        name: items[0].name ?? '',
        sid: items[0].sid,
        url: items[0].url,
      }
    : {type: 'search', name: suggest?.q || query};

/** The chosen filters as analytics know them: ranges with the way they were set, categories with their origin. */
const toReportedFilters = ({selectedFilters, isChips}: ItemListRequest) => {
  const {rangeFilters} = IvuAnalytics;
  const categories = selectedFilters?.category_tree;
  return {
    ...mapValues(selectedFilters ?? {}, (value, key) =>
      rangeFilters[key] ? {value, type: rangeFilters[key]} : value,
    ),
    ...(categories !== undefined && {
      [isChips ? 'category_tree_chips' : 'category_tree_block']: categories,
    }),
  };
};

const reportFirstPage = (params: ItemListRequest, {items, meta, suggest}: ItemListAnswer) => {
  const {q} = params;
  const isCorrected = !!suggest?.q;
  IvuAnalytics.filterEvent(
    {
      sid: (items ?? []).map(({sid}) => sid),
      'items-found': meta?.totalCount ?? 0,
      ...(q && {q: suggest?.q || q}),
      ...(q && isCorrected && {[suggest?.type === 'searchWithOr' ? 'pss_q' : 'raw_q']: q}),
      filters: toReportedFilters(params),
    },
    getInstance()?.getCurrentRoute(),
  );
};

export function* getCategoryItems(
  api: Api,
  {params}: ReturnType<typeof catalogActions.itemListRequest>,
) {
  const {itemListID, categoryId, q, page = 1} = params;
  const response = yield* call(api.getItemList, {
    ...params,
    filterPage: yield* select(filterPageSelector),
    settlementId: yield* select(getSelectedCityId),
    currency: yield* select(selectCurrencyName),
  });
  if (!response.ok) {
    const {problem, data} = response;
    yield* put(
      catalogActions.itemListFailure(
        {problem, errors: parseErrors(data?.fields ?? data)},
        itemListID,
      ),
    );
    return;
  }

  const {data = {}} = response;
  yield* put(catalogActions.itemListSuccess(data, itemListID));
  if (data.redirectTo) {
    yield* put(stuffActions.openUrl(data.redirectTo));
    return;
  }
  const subCategories = data.subCategories ?? [];
  if (subCategories.length && categoryId && itemListID.startsWith('PromoList')) {
    yield* put(categoryActions.promoSubcategorySuccess(subCategories, categoryId));
  }
  yield* put(categoryActions.setSubCategories({data: subCategories, itemListID, meta: data.meta}));
  const ids = (data.items ?? []).map(({id}) => id);
  if (ids.length) {
    // Brings their statuses too.
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, listId: itemListID}));
  }
  params.onSuccess?.();
  if (page !== 1) {
    return;
  }
  if (q && isSearchList(itemListID)) {
    yield* put(userActions.setSearchHistory(toHistoryEntry(q, data)));
    logScreenView(`Поиск (${q})`);
    logScreen('Поиск');
  }
  if (!params.onSuccess) {
    reportFirstPage(params, data);
  }
}

export function* getItemsByIds(
  api: Api,
  {itemIds, listId = ''}: ReturnType<typeof catalogActions.itemsByIdsRequest>,
) {
  const statusListId = listId || MutableConstants.screens.activeScreen;
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getItemsByField, 'id' as const, itemIds, currency);
  if (ok) {
    yield* put(catalogActions.itemsByIdsSuccess(data?.items ?? [], listId));
    yield* put(itemStatusActions.itemStatusRequest({ids: itemIds, listId: statusListId}));
  }
}

export function* getPersonalRecommendations(api: Api) {
  const {activeScreen} = MutableConstants.screens;
  const {ok, data} = yield* call(api.getPersonalRecommendations);
  if (!ok) {
    yield* put(catalogActions.personalRecommendationsFailure());
    return;
  }
  const items = data?.items ?? [];
  if (items.length) {
    const ids = items.map(({id}) => id);
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, listId: activeScreen}));
  }
  yield* put(catalogActions.personalRecommendationsSuccess(items));
}

export function* getSortList(api: Api) {
  const {ok, data} = yield* call(api.getSortList);
  yield* put(
    ok ? catalogActions.sortListSuccess(data?.items ?? []) : catalogActions.sortListFailure(),
  );
}

export const itemListBindings: Binding[] = [
  // A new question ends the one before it, in its own list.
  latestPer(catalogActions.itemListRequest, ({params}) => params.itemListID, getCategoryItems),
  // A page loads its lists piece by piece.
  latestPer(
    catalogActions.itemsByIdsRequest,
    ({itemIds, listId}) => `${listId} ${itemIds}`,
    getItemsByIds,
  ),
  latest(catalogActions.personalRecommendationsRequest, getPersonalRecommendations),
  latest(catalogActions.sortListRequest, getSortList),
];
