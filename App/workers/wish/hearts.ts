import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {Item} from 'App/api/records/item';
import {TimeDelay} from 'App/config/TimeDelay';
import {getMaxQty} from 'App/helpers/item/quantities';
import {getInstance} from 'App/navigation/navigationHandle';
import {itemStatusActions, selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {selectIsWished, wishActions} from 'App/store/wish';
import {contained} from 'App/workers/bindings';
import {askForStatus} from 'App/workers/item/itemStatus';
import {tellFailure} from 'App/workers/tellFailure';
import {type Buffer, buffers, channel} from 'redux-saga';
import {call, delay, put, select, take, takeEvery} from 'typed-redux-saga';

type Request<Name extends keyof typeof wishActions> = ReturnType<(typeof wishActions)[Name]>;
type Toggle = Request<'addOrRemoveItemRequest'> & {isAdding: boolean};

const {itemStatusRequest, updateWish} = itemStatusActions;

const getRoute = () => getInstance()?.getCurrentRoute();

/** The heart, as if the server had agreed. */
const showHeart = (itemId: number, isWished: boolean) => put(updateWish(itemId, isWished ? 1 : 0));

function* trackToggle({item, algo = item.algo, categoryId}: Toggle, isAdded: boolean) {
  const balance = getMaxQty(yield* select(selectItemStatus, item.id));
  const balances = balance === undefined ? [] : [balance];
  const sid = Number(item.sid);
  if (isAdded) {
    const category = categoryId ?? item.category_id ?? item.categoryId;
    IvuAnalytics.addToWishList(sid, category, algo, getRoute(), balances);
  } else {
    IvuAnalytics.delFromWishList(sid, algo, getRoute(), balances);
  }
}

/**
 * Hearts change at the press; the server hears of them one after the other. Only the last press on an
 * item decides what its heart shows in the end.
 */
export function* watchWishToggles(api: Api) {
  const waiting: Buffer<Toggle> = buffers.expanding();
  const toggles = channel(waiting);
  /** By item: the last press, and whether the server has the item in its list. */
  const pending = new Map<number, {last: Toggle; isListed: boolean}>();

  yield* takeEvery(
    wishActions.addOrRemoveItemRequest.type,
    function* (request: Request<'addOrRemoveItemRequest'>) {
      const {id} = request.item;
      if (!(yield* select(selectUser))) {
        return;
      }
      const earlier = pending.get(id);
      const isWished =
        earlier?.last.isAdding ?? (!!request.wishItemId || (yield* select(selectIsWished, id)));
      const toggle = {...request, isAdding: !isWished};
      pending.set(id, {last: toggle, isListed: earlier?.isListed ?? isWished});
      yield* showHeart(id, toggle.isAdding);
      yield* put(toggles, toggle);
    },
  );
  // A status may have been asked for before the server has heard of the heart.
  yield* takeEvery(itemStatusActions.itemStatusSuccess.type, function* () {
    for (const [id, {last}] of pending) {
      if ((yield* select(selectIsWished, id)) !== last.isAdding) {
        yield* showHeart(id, last.isAdding);
      }
    }
  });

  const send = function* (_api: Api, toggle: Toggle) {
    const {item, isAdding, wishList, onSuccess} = toggle;
    const response = isAdding
      ? yield* call(api.addItemToWishList, item.id)
      : yield* call(api.removeItemsFromWishList, item.id);
    // Only the answer may have been lost.
    const status = response.ok || response.status ? undefined : yield* askForStatus(api, item.id);
    const isDone = response.ok || (!!status && !!status.wish_item === isAdding);
    const heart = pending.get(item.id);
    if (!isDone) {
      if (heart?.last === toggle) {
        pending.delete(item.id);
        if (heart.isListed !== isAdding) {
          yield* showHeart(item.id, heart.isListed);
          if (isAdding) {
            yield* put(stuffActions.hideSnackbar());
          }
          yield* tellFailure(response, 'Не удалось изменить избранное. Попробуйте еще раз');
        }
        yield* put(itemStatusRequest({ids: item.id}));
      }
      return;
    }
    if (heart) {
      heart.isListed = isAdding;
    }
    const isAdded = response.ok ? response.status === 201 : isAdding;
    const wishItemId =
      (response.data as {id?: number} | undefined)?.id ?? status?.wish_item ?? undefined;
    const collectionId = wishList?.collectionId;
    if (!wishList) {
      yield* put(wishActions.wishListChanged());
    } else if (isAdded && collectionId && wishItemId) {
      const returned = {itemWishIds: wishItemId, itemIds: [item.id], collectionId};
      yield* put(wishActions.addItemsToCollectionRequest(returned));
    }
    yield* delay(TimeDelay.delay500);
    if (pending.get(item.id)?.last === toggle) {
      pending.delete(item.id);
      yield* put(itemStatusRequest({ids: item.id}));
    }
    onSuccess?.(wishItemId);
    yield* call(trackToggle, toggle, isAdded);
  };

  while (true) {
    const toggle = yield* take(toggles);
    yield* contained(send, api, toggle);
    if (waiting.isEmpty()) {
      // They count anew.
      yield* put(wishActions.wishCollectionsRequest());
    }
  }
}

/** Where only the id of an item is known. The heart doesn't wait for the rest. */
export function* addShortWishItem(
  api: Api,
  {itemId, onSuccess, wishItemId}: Request<'addShortWishItemRequest'>,
) {
  const {wish_item} = yield* select(selectItemStatus, itemId);
  yield* put(updateWish(itemId, wishItemId || wish_item ? 0 : 1));
  const response = yield* call(api.getItemsByField, 'id' as const, String(itemId));
  yield* put(updateWish(itemId, wish_item ?? 0));
  const item: Item | undefined = response.ok ? response.data?.items?.[0] : undefined;
  if (item) {
    yield* put(wishActions.addOrRemoveItemRequest({item, onSuccess, wishItemId}));
  }
}
