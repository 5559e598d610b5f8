import type {Api} from 'App/api/Api';
import type {CartItem} from 'App/api/records/cart';
import {toList} from 'App/helpers/server/coerce';
import {getSelectedCityId} from 'App/store/location';
import {summaryActions} from 'App/store/order/summary';
import {selectCurrencyName} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';

export function* getOrderInfo(
  api: Api,
  {
    isRemote,
    hasPromoCode,
    deliveryCost,
    servicesCost,
  }: ReturnType<typeof summaryActions.orderInfoRequest>,
) {
  const {ok, data} = yield* call(
    api.getOrderInfo,
    isRemote,
    hasPromoCode ? 1 : 0,
    deliveryCost,
    servicesCost,
  );
  if (ok && data?.info) {
    yield* put(summaryActions.orderInfoSuccess({info: data.info, items: toList(data.itemList)}));
  } else {
    yield* put(summaryActions.orderInfoFailure());
  }
}

/** Loads the partners' items in the cart and their prices. */
export function* getRemoteGoods(api: Api) {
  const {ok, data} = yield* call(api.getOrderInfo, true);
  if (ok && data?.info) {
    const {info, itemList} = data;
    // If the user can order part of the cart, the response contains only the partners' items.
    // Otherwise it contains the whole cart.
    const isRemote = (item: CartItem) => info.partialPurchaseEnabled || item.is_remote_store === 1;
    const items = toList(itemList).filter(isRemote);
    yield* put(summaryActions.remoteGoodsSuccess({info, items}));
  } else {
    yield* put(summaryActions.remoteGoodsFailure());
  }
}

/** Loads whether the checkout can start, and the minimum sum for it. */
export function* getOrderCondition(
  api: Api,
  {isJPPurchase, isRemote}: ReturnType<typeof summaryActions.orderConditionRequest>,
) {
  const cityId = yield* select(getSelectedCityId);
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(() =>
    api.orderCondition(cityId, isJPPurchase ? 1 : 0, isRemote ? 1 : 0, currency),
  );
  yield* put(
    ok && data
      ? summaryActions.orderConditionSuccess(data)
      : summaryActions.orderConditionFailure(),
  );
}
