import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/answers';
import {cartActions} from 'App/store/cart';
import {giftActions, selectUserPromotionId} from 'App/store/gift';
import {selectUserID} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof giftActions> = ReturnType<(typeof giftActions)[Name]>;

const removeTemplateGift = () => cartActions.setTemplateGift(undefined, true);

/** Without a promotion that grants a present, one may still hold gifts that the user has reserved. */
function* getAllPromotions(api: Api, userId: number) {
  const response = yield* call(api.getPromotion, userId);
  if (response.ok) {
    yield* put(giftActions.getUserAllPromotionsSuccess(toList(response.data)));
    yield* put(giftActions.getReserveGiftsRequest());
  } else {
    yield* put(giftActions.getUserPromotionFailure());
  }
}

export function* getUserPromotion(api: Api, {isNeedStat}: Request<'getUserPromotionRequest'>) {
  const userId = yield* select(selectUserID);
  if (!userId) {
    yield* put(giftActions.getUserPromotionFailure());
    return;
  }
  const response = yield* call(api.getUserPromotion, userId);
  if (!response.ok) {
    yield* put(removeTemplateGift());
    yield* put(giftActions.getUserPromotionFailure());
    return;
  }
  const [promotion] = toList(response.data);
  if (!promotion) {
    yield* call(getAllPromotions, api, userId);
    return;
  }
  const knownId = yield* select(selectUserPromotionId);
  yield* put(giftActions.getUserPromotionSuccess(promotion));
  const id = yield* select(selectUserPromotionId);
  if (id && isNeedStat) {
    yield* put(giftActions.getStatGiftsRequest(id, true));
  }
  if (id && id !== knownId) {
    yield* put(giftActions.getGiftsIdsRequest(id));
  }
}

export function* getUserGiftsIds(api: Api, {promoId}: Request<'getGiftsIdsRequest'>) {
  const userId = yield* select(selectUserID);
  const set = userId ? yield* call(api.getGiftsId, promoId, userId) : undefined;
  const gifts = toList(set?.ok ? set.data?.items : undefined);
  const sids = gifts.flatMap(({sid}) => sid ?? []);
  const items = sids.length ? yield* call(api.getItemsByField, 'sid' as const, sids) : undefined;
  yield* put(
    items?.ok
      ? giftActions.getGiftsIdsSuccess(items.data?.items, gifts)
      : giftActions.getGiftsIdsFailure(),
  );
}

export function* getStatGifts(api: Api, {promoId, isNeedTemplate}: Request<'getStatGiftsRequest'>) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.getStatGifts, promoId, userId) : undefined;
  if (!response?.ok || !response.data) {
    yield* put(giftActions.getStatGiftsFailure());
    return;
  }
  yield* put(giftActions.getStatGiftsSuccess(response.data));
  if (isNeedTemplate) {
    yield* put(cartActions.setTemplateGift(response.data));
  }
}

export function* changeReserveGifts(api: Api, {reserve}: Request<'changeReserveGiftsRequest'>) {
  const response = yield* call(api.changeReserveGifts, reserve);
  if (!response.ok || !response.data) {
    yield* put(giftActions.changeReserveGiftsFailure());
    return;
  }
  if (reserve.qty > 0) {
    yield* put(giftActions.setReserveGiftsSuccess(response.data));
    yield* put(removeTemplateGift());
  } else {
    yield* put(giftActions.removeReserveGiftsSuccess(response.data));
  }
  yield* put(giftActions.getStatGiftsRequest(reserve.set_id));
}

export function* getReserveGifts(api: Api) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.getReserveGifts, userId) : undefined;
  const reserved = toList(response?.ok ? response.data : undefined);
  if (!reserved.length) {
    yield* put(giftActions.getReserveGiftsFailure());
    return;
  }
  yield* put(giftActions.getReserveGiftsSuccess(reserved));
  const setId = reserved.find(({set_id}) => set_id)?.set_id;
  if (setId) {
    yield* put(giftActions.getGiftsIdsRequest(setId));
  }
}

export function* removeAllReserveGifts(api: Api, {data}: Request<'removeAllReserveGiftsRequest'>) {
  const {ok} = yield* call(api.removeAllReserveGifts, data);
  yield* put(
    ok ? giftActions.removeAllReserveGiftsSuccess() : giftActions.removeAllReserveGiftsFailure(),
  );
}
