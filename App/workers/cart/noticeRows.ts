import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {getFormErrors} from 'App/helpers/server/errors';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {sortSelector} from 'App/store/catalog/sorts';
import {itemStatusActions} from 'App/store/itemStatus';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select, take} from 'typed-redux-saga';
import {loadAllRows} from './allRows';

type Request<Name extends keyof typeof cartActions> = ReturnType<(typeof cartActions)[Name]>;

export function* getCartNoticeItems(
  api: Api,
  {page, noticeType}: Request<'cartNoticeItemsRequest'>,
) {
  const sort = yield* select(sortSelector, Constants.sortType.cart);
  const currency = yield* select(selectCurrencyName);
  const response = yield* call(api.getCartNoticeItems, page, noticeType, sort, currency);
  if (!response.ok) {
    yield* put(cartActions.cartNoticeItemsFailure(noticeType));
    return;
  }
  const {data = {}} = response;
  yield* put(cartActions.cartNoticeItemsSuccess(noticeType, data));
  const ids = (data.itemList ?? []).map(({id}) => id);
  if (ids.length) {
    yield* put(itemStatusActions.itemStatusRequest({ids}));
  }
}

/**
 * Returns the row ids of all items that a notice is about, or undefined if one of them can't be
 * found.
 */
function* findRowIds(api: Api, noticeType: Request<'clearAllRestrictedItems'>['noticeType']) {
  const {ok, data: rows} = yield* call(loadAllRows, (page: number) =>
    api.getCartNoticeItems(page, noticeType),
  );
  if (!ok || !rows) {
    return undefined;
  }
  // The rows of a notice have the ids of their items. Only the statuses contain the row ids.
  const itemIds = rows.map(({id}) => id);
  const response = yield* call(
    api.getItemStatus,
    itemIds.join(','),
    yield* select(getSelectedCityId),
  );
  const statuses = response.ok ? (response.data?.items ?? []) : [];
  const rowIds = statuses.flatMap(({cart_item}) => cart_item?.id ?? []);
  return rowIds.length === itemIds.length ? rowIds : undefined;
}

/** Removes all rows of a notice from the cart, or none if one of their ids can't be found. */
export function* clearAllRestrictedItems(
  api: Api,
  {noticeType, onSuccess, onFailure}: Request<'clearAllRestrictedItems'>,
) {
  const rowIds = yield* findRowIds(api, noticeType);
  if (!rowIds) {
    yield* showFailure(undefined, 'Не удалось удалить товары. Попробуйте ещё раз');
    onFailure?.(getFormErrors());
    return;
  }
  const {itemsCount = 0} = yield* select(cartInfoSelector);
  if (rowIds.length) {
    yield* put(cartActions.clearCartRequest(rowIds));
    const {clearCartSuccess, clearCartFailure} = cartActions;
    const {type} = yield* take([clearCartSuccess.type, clearCartFailure.type]);
    if (type === clearCartFailure.type) {
      onFailure?.(getFormErrors());
      return;
    }
  }
  const hasOtherItems = itemsCount > rowIds.length;
  onSuccess?.(hasOtherItems);
}
