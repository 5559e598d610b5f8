import type {Api} from 'App/api/Api';
import type {ProductBlocks} from 'App/api/records/trademark';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {catalogActions} from 'App/store/catalog';
import {categoryActions, hasCategoryProductBlocksSelector} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';

type Category = typeof categoryActions;
export function* getCategoryBlocks(
  api: Api,
  {categoryId, page, reset}: ReturnType<Category['categoryBlocksRequest']>,
) {
  const currency = yield* select(selectCurrencyName);
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getCategoryBlocks, categoryId, page, currency, cityId);
  if (!ok) {
    yield* put(categoryActions.categoryBlocksFailure());
    return;
  }
  yield* put(categoryActions.categoryBlocksSuccess({data: data ?? {}, categoryId, reset}));
  const hasProducts = data?.blocks?.some(({type = ''}) =>
    Constants.catalogBlocksWithProducts.includes(type),
  );
  if (hasProducts && !(yield* select(hasCategoryProductBlocksSelector, categoryId))) {
    yield* put(categoryActions.categoryProductBlocksRequest(categoryId));
  }
}

export function* getTrademarkBlocks(
  api: Api,
  {trademarkId, page, reset}: ReturnType<Category['trademarkBlocksRequest']>,
) {
  const {ok, data} = yield* call(api.getTrademarkBlocks, trademarkId, page);
  yield* put(
    ok
      ? categoryActions.trademarkBlocksSuccess({data: data ?? {}, trademarkId, reset})
      : categoryActions.trademarkBlocksFailure(),
  );
}

export function* getHomeCategoryBlocks(api: Api) {
  const {ok, data} = yield* call(api.getHomeCategoryBlocks, yield* select(getSelectedCityId));
  yield* put(
    ok
      ? categoryActions.homeCategoryBlocksSuccess(data ?? [])
      : categoryActions.homeCategoryBlocksFailure(),
  );
}

/** The delivery dates and statuses of all the goods of a page. */
function* requestDelivery(products: ProductBlocks | undefined, listId: string) {
  const ids = Object.values(products?.blocks ?? {}).flatMap(items => items.map(({id}) => id));
  if (ids.length) {
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, listId}));
  }
}

export function* getCategoryProductBlocks(
  api: Api,
  {categoryId}: ReturnType<Category['categoryProductBlocksRequest']>,
) {
  const {activeScreen} = MutableConstants.screens;
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getCategoryProductBlocks, categoryId, cityId);
  if (ok) {
    yield* put(categoryActions.categoryProductBlocksSuccess(data ?? {}, categoryId));
    yield* requestDelivery(data, activeScreen);
  } else {
    yield* put(categoryActions.categoryProductBlocksFailure(categoryId));
  }
}

export function* getTrademarkProductBlocks(
  api: Api,
  {trademarkId}: ReturnType<Category['trademarkProductBlocksRequest']>,
) {
  const {activeScreen} = MutableConstants.screens;
  const cityId = yield* select(getSelectedCityId);
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getTrademarkProductBlocks, trademarkId, cityId, currency);
  if (ok) {
    yield* put(categoryActions.trademarkProductBlocksSuccess(data ?? {}, trademarkId));
    yield* requestDelivery(data, activeScreen);
  }
}

export function* getHomeCategoryProductBlocks(api: Api) {
  const {activeScreen} = MutableConstants.screens;
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getHomeCategoryProductBlocks, cityId);
  if (ok) {
    yield* put(categoryActions.homeCategoryProductBlocksSuccess(data ?? {}));
    yield* requestDelivery(data, activeScreen);
  }
}

export function* getPromoCategory(
  api: Api,
  {categoryId}: ReturnType<Category['categoryByIdRequest']>,
) {
  const {ok, data} = yield* call(api.getCategoryById, categoryId);
  yield* put(categoryActions.categoryByIdSuccess((ok && data) || {}, categoryId));
}

export function* getTrademarks(
  api: Api,
  {page, isExclusive, name}: ReturnType<Category['trademarksRequest']>,
) {
  const exclusive: 0 | 1 | 2 = isExclusive == null ? 0 : isExclusive ? 1 : 2;
  const {ok, data} = yield* call(api.getTrademarks, exclusive, name, page);
  yield* put(
    ok
      ? categoryActions.trademarksSuccess({data: data?.trademarks ?? [], name, reset: page === 1})
      : categoryActions.trademarksFailure(),
  );
}

export function* getOurTrademarks(api: Api) {
  const {ok, data} = yield* call(api.getOurTrademarks);
  yield* put(
    ok ? categoryActions.ourTrademarksSuccess(data ?? {}) : categoryActions.ourTrademarksFailure(),
  );
}

export function* getTrademarksStats(api: Api) {
  const {ok, data} = yield* call(api.getTrademarksStats);
  yield* put(
    ok
      ? categoryActions.trademarksStatsSuccess(data ?? {})
      : categoryActions.trademarksStatsFailure(),
  );
}

export function* getTrademark(api: Api, {trademarkId}: ReturnType<Category['trademarkRequest']>) {
  const {ok, data} = yield* call(api.getTrademark, trademarkId);
  yield* put(
    ok ? categoryActions.trademarkSuccess(data ?? {}) : categoryActions.trademarkFailure(),
  );
}

export function* getTrademarkPage(
  api: Api,
  {trademarkId}: ReturnType<Category['trademarkPageRequest']>,
) {
  const {ok, data} = yield* call(api.getTrademarkPage, trademarkId);
  yield* put(
    ok
      ? categoryActions.trademarkPageSuccess(data?.trademark ?? {})
      : categoryActions.trademarkPageFailure(),
  );
}
