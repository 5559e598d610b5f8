import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {CatalogPagePart, PageBlock} from 'App/api/records/catalogPage';
import type {Item} from 'App/api/records/item';
import {toList, toRecord, toRecords, toText, withoutNulls} from 'App/helpers/server/coerce';
import {type CatalogPage, catalogPageActions} from 'App/store/catalogPages';
import {categoryActions} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {mapValues} from 'es-toolkit/object/mapValues';
import {call, put, select} from 'typed-redux-saga';

type Actions = typeof catalogPageActions;

const NOT_FOUND = 404;

/** For the catalogue tab, the server may send a class name as the type of a block. */
const CLASS_NAMES: Record<string, string> = {
  CatalogCategoriesBlock: 'Categories',
  CatalogTrademarksBlock: 'Trademarks',
  CatalogOffersBlock: 'Offers',
  CatalogProductBlock: 'Products',
};

const toType = (name: string) => CLASS_NAMES[name] ?? name;

/** Some blocks have their type in another field, and a few have no id. */
const toBlocks = (blocks: unknown, part: number): PageBlock[] =>
  (toRecords(withoutNulls(blocks)) ?? []).map((block, index) => ({
    type: toType(toText(block.type ?? block['@type'])),
    id: toText(block.id) || `${part}-${index}`,
    data: toRecord(block.data),
    algo: toText(block.algo) || undefined,
  }));

type Region = {cityId?: number; currency: string};

/** Requests one part of a page's blocks. The catalogue tab (`root`) has only one part. */
const requestBlocks = async (
  api: Api,
  {kind, id}: CatalogPage,
  part: number,
  {cityId, currency}: Region,
): Promise<ApiResponse<CatalogPagePart>> => {
  if (kind === 'trademark') {
    return api.getTrademarkBlocks(id, part);
  }
  if (kind === 'category') {
    return api.getCategoryBlocks(id, part, currency, cityId);
  }
  const response = await api.getHomeCategoryBlocks(cityId);
  return response.ok ? {...response, data: {blocks: toList(response.data)}} : response;
};

const requestItems = (api: Api, {kind, id}: CatalogPage, {cityId, currency}: Region) => {
  switch (kind) {
    case 'trademark':
      return api.getTrademarkProductBlocks(id, cityId, currency);
    case 'category':
      return api.getCategoryProductBlocks(id, cityId, currency);
    default:
      return api.getHomeCategoryProductBlocks(cityId);
  }
};

const selectRegion = (state: RootState): Region => ({
  cityId: getSelectedCityId(state),
  currency: selectCurrencyName(state),
});

export function* getPageBlocks(api: Api, {page, part}: ReturnType<Actions['pageBlocksRequest']>) {
  const region = yield* select(selectRegion);
  const {ok, status, data} = yield* call(requestBlocks, api, page, part, region);
  // Treat a part that is missing or empty as the end of the page. `totalCount` is the number of
  // parts, but for some pages the server sends the number of blocks, which is higher.
  const isMissing = status === NOT_FOUND && part > 1;
  if (ok) {
    const blocks = toBlocks(data?.blocks, part);
    const pageCount = blocks.length ? data?.meta?.totalCount : part;
    yield* put(catalogPageActions.pageBlocksSuccess(page, {blocks, meta: {pageCount}}));
  } else if (isMissing) {
    yield* put(catalogPageActions.pageBlocksSuccess(page, {blocks: [], meta: {pageCount: part}}));
  } else {
    yield* put(catalogPageActions.pageBlocksFailure(page));
  }
}

/** Loads the items for the page's item blocks, keyed by the id of the block. */
export function* getPageItems(api: Api, {page}: ReturnType<Actions['pageItemsRequest']>) {
  const region = yield* select(selectRegion);
  const {ok, data} = yield* call(requestItems, api, page, region);
  yield* put(
    ok
      ? catalogPageActions.pageItemsSuccess(
          page,
          mapValues(toRecord(data?.blocks), items => (toRecords(items) ?? []) as Item[]),
        )
      : catalogPageActions.pageItemsFailure(page),
  );
}

/**
 * Loads a category's details, for example whether it is only for adults. Promotions, category pages
 * and lists need these details.
 */
export function* getPromoCategory(
  api: ReadOnlyApi,
  {categoryId}: ReturnType<typeof categoryActions.categoryByIdRequest>,
) {
  const {ok, data} = yield* call(api.getCategoryById, categoryId);
  yield* put(categoryActions.categoryByIdSuccess((ok && data) || {}, categoryId));
}
