import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {getGiftQty} from 'App/helpers/item/calculator';
import {toList} from 'App/helpers/server/coerce';
import {cartActions} from 'App/store/cart';
import {
  giftActions,
  selectGiftStat,
  selectOfferedPromotionId,
  selectPagedGifts,
  selectUserPromotionId,
} from 'App/store/gift';
import {toQueryKey} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {restartOnChange, whenSettled} from 'App/workers/mutations';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select, take} from 'typed-redux-saga';
import {showFailure} from './showFailure';

type Request<Name extends keyof typeof giftActions> = ReturnType<(typeof giftActions)[Name]>;

/**
 * Reloads the first page of the cart, because the server adds the gifts to it. Other pages stay
 * loaded.
 */
const reloadGiftsInCart = () => cartActions.cartRequest({page: 1, isChangeItems: true});

/**
 * Loads all of the user's promotions. Called if none offers a gift now, because the user may still
 * have reserved gifts in one of them.
 */
function* getAllPromotions(api: ReadOnlyApi, userId: number) {
  const response = yield* call(api.getPromotion, userId);
  if (response.ok) {
    yield* put(giftActions.getUserAllPromotionsSuccess(toList(response.data)));
    yield* put(giftActions.getReserveGiftsRequest());
  }
}

/**
 * Waits for the user's id, because gifts belong to a user. At startup, the user may still be
 * loading.
 */
function* awaitUserId() {
  while (!(yield* select(selectUserID)) && (yield* select(({user}: RootState) => user.fetching))) {
    yield* take([userActions.userSuccess.type, userActions.userFailure.type]);
  }
  return yield* select(selectUserID);
}

function* loadPromotionGifts(userId: number) {
  const id = yield* select(selectUserPromotionId);
  const {items, pending, failure} = yield* select(selectPagedGifts, id);
  if (!id || items || pending) {
    return;
  }
  // If the gifts page has failed to load these gifts, reuse its query key, so that the page shows
  // the new result.
  const queryKey = failure?.key ?? toQueryKey({id, userId});
  yield* put(giftActions.getGiftsIdsRequest(id, queryKey));
}

/** Loads the promotion that offers the user a gift now, and its gifts. */
export function* getUserPromotion(api: ReadOnlyApi) {
  const userId = yield* awaitUserId();
  if (!userId) {
    yield* put(giftActions.getUserPromotionFailure());
    return;
  }
  const response = yield* call(api.getUserPromotion, userId);
  if (!response.ok) {
    // Keep the current offer, because a failed request doesn't mean that the offer has ended.
    return;
  }
  const [promotion] = toList(response.data);
  if (!promotion) {
    // Store that there is no offer, because the cart waits for the result.
    yield* put(giftActions.getUserPromotionFailure());
    yield* call(getAllPromotions, api, userId);
    return;
  }
  yield* put(giftActions.getUserPromotionSuccess(promotion));
  const offeredId = yield* select(selectOfferedPromotionId);
  if (offeredId) {
    yield* put(giftActions.getStatGiftsRequest(offeredId));
  }
  yield* loadPromotionGifts(userId);
}

/** Returns the action that stores the gifts of a promotion, or the one that reports the failure. */
function* readGifts(api: Api, promoId: number) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.getGiftsId, promoId, userId) : undefined;
  if (!response?.ok) {
    return giftActions.getGiftsIdsFailure(promoId);
  }
  const set = response.data ?? {};
  const sids = toList(set.items).flatMap(({sid}) => sid ?? []);
  if (!sids.length) {
    return giftActions.getGiftsIdsSuccess(promoId, set, []);
  }
  const itemsResponse = yield* call(api.getItemsByField, 'sid' as const, sids);
  return itemsResponse.ok
    ? giftActions.getGiftsIdsSuccess(promoId, set, toList(itemsResponse.data?.items))
    : giftActions.getGiftsIdsFailure(promoId);
}

export function* getUserGiftsIds(api: Api, {promoId}: Request<'getGiftsIdsRequest'>) {
  const result = yield* restartOnChange(
    () => readGifts(api, promoId),
    whenSettled(giftActions.changeReserveGiftsRequest, giftActions.removeAllReserveGiftsRequest),
  );
  yield* put(result);
}

export function* getStatGifts(api: ReadOnlyApi, {promoId}: Request<'getStatGiftsRequest'>) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.getStatGifts, promoId, userId) : undefined;
  if (response?.ok && response.data) {
    yield* put(giftActions.getStatGiftsSuccess(promoId, response.data));
  }
}

const {warning, success} = Constants.toastType;
const NONE_LEFT = 'Таких подарков больше не осталось. Выберите другой.';

function* showAddedGifts({
  addedQty,
  reservedQty,
  hasNoneLeft,
}: {
  addedQty: number;
  reservedQty: number;
  hasNoneLeft: boolean;
}) {
  if (hasNoneLeft) {
    const text = addedQty > 0 ? `Добавлено ${reservedQty} шт. ${NONE_LEFT}` : NONE_LEFT;
    yield* put(stuffActions.showToastMessage({toastType: warning, text}));
  } else if (addedQty > 0) {
    yield* put(
      stuffActions.showToastMessage({toastType: success, text: 'Подарки добавлены в\u00a0корзину'}),
    );
  }
}

/** Reserves a quantity of a gift, but no more than are available. */
export function* changeReserveGifts(api: Api, {reserve}: Request<'changeReserveGiftsRequest'>) {
  const {set_id, item_sid: sid, qty: wantedQty} = reserve;
  const user_id = yield* select(selectUserID);
  const {items} = yield* select(selectPagedGifts, set_id);
  const gift = items?.find(other => other.sid === sid);
  const stat = yield* select(selectGiftStat, set_id);
  const qty = getGiftQty(gift, wantedQty, stat?.stock_gifts);
  const response = user_id
    ? yield* call(api.changeReserveGifts, {...reserve, user_id, qty})
    : undefined;
  if (!response?.ok) {
    yield* call(showFailure, response, 'Не удалось выбрать подарок. Попробуйте ещё раз');
    return;
  }
  const reserved_qty = response.data?.reserved_qty ?? qty;
  yield* put(giftActions.setReserveGiftsSuccess({...response.data, sid, set_id, reserved_qty}));
  yield* call(showAddedGifts, {
    addedQty: reserved_qty - (gift?.reserved_qty ?? 0),
    reservedQty: reserved_qty,
    hasNoneLeft: wantedQty > (gift?.stock_qty ?? 0),
  });
  yield* put(reloadGiftsInCart());
  yield* put(giftActions.getStatGiftsRequest(set_id));
}

/**
 * If the user has reserved no gifts, or if the request fails, the failure action clears the stored
 * ones.
 */
export function* getReserveGifts(api: ReadOnlyApi) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.getReserveGifts, userId) : undefined;
  const reserved = toList(response?.ok ? response.data : undefined);
  yield* put(
    reserved.length
      ? giftActions.getReserveGiftsSuccess(reserved)
      : giftActions.getReserveGiftsFailure(),
  );
}

export function* removeAllReserveGifts(
  api: Api,
  {promoId}: Request<'removeAllReserveGiftsRequest'>,
) {
  const user_id = yield* select(selectUserID);
  const response = user_id
    ? yield* call(api.removeAllReserveGifts, {user_id, set_id: promoId})
    : undefined;
  if (!response?.ok) {
    yield* call(showFailure, response, 'Не удалось вернуть подарки. Попробуйте ещё раз');
    return;
  }
  yield* put(giftActions.removeAllReserveGiftsSuccess(promoId));
  yield* put(reloadGiftsInCart());
}
