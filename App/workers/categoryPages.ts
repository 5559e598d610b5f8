import type {Api} from 'App/api/Api';
import type {ProductBlocks} from 'App/api/records/trademark';
import {MutableConstants} from 'App/config/MutableConstants';
import {catalogActions} from 'App/store/catalog';
import {categoryActions} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {call, put, select} from 'typed-redux-saga';

type Category = typeof categoryActions;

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
