import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {getFormErrors} from 'App/helpers/server/errors';
import {cartActions, selectPageOfRow} from 'App/store/cart';
import {mutationActions} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';
import {showFailure} from 'App/workers/showFailure';
import {uniq} from 'es-toolkit/array/uniq';
import {call, put, select} from 'typed-redux-saga';
import {getCartNotices, reloadCartPages} from './cart';
import {findRow} from './cartRows';

type ItemSelection = ReturnType<typeof cartActions.changeCalculatedItemRequest>;
type GroupSelection = ReturnType<typeof cartActions.changeCalculatedOrderRequest>;
export type Selection = ItemSelection | GroupSelection;

export const isSelection = (change: {type: string}): change is Selection =>
  change.type === cartActions.changeCalculatedItemRequest.type ||
  change.type === cartActions.changeCalculatedOrderRequest.type;

const NOT_CHANGED = 'Не удалось изменить состав заказа. Попробуйте еще раз';

/**
 * Without `group` and `itemId`, selects or deselects all rows. Returns undefined if the item's row
 * isn't found in the cart.
 */
function* sendSelection(api: Api, change: Selection) {
  const {isSelected} = change;
  if ('group' in change) {
    return yield* call(api.changeCalculatedCartItem, change.group, isSelected);
  }
  if (change.itemId === undefined) {
    return yield* call(api.changeCalculatedCartItem, undefined, isSelected);
  }
  const row = yield* findRow(api, change.itemId);
  return row?.id ? yield* call(api.changeCalculatedCartItem, row.id, isSelected) : undefined;
}

export function* changeSelection(api: Api, change: Selection) {
  let response: ApiResponse | undefined;
  try {
    response = yield* sendSelection(api, change);
    if (response?.ok) {
      yield* put(cartActions.changeCalculatedItemSuccess(change));
    }
  } finally {
    yield* put(mutationActions.mutationSettled(change));
  }
  if (!response?.ok) {
    yield* showFailure(response, NOT_CHANGED);
  }
  if ('group' in change) {
    // Call `onSuccess` only after the reload, because the notice's button waits until the cart
    // shows the result.
    if (response?.ok) {
      yield* call(getCartNotices, api);
      yield* call(reloadCartPages, api);
      change.onSuccess?.();
    } else {
      change.onFailure?.(getFormErrors(response));
    }
  }
}

/**
 * Reloads the cart after the user has selected or deselected rows. This updates the total, and
 * corrects the selection if a response was lost. Reloads only one page if it contains all changed
 * rows.
 */
export function* reloadAfterSelection(changes: readonly Selection[]) {
  const state: RootState = yield* select();
  const getPage = (change: Selection) =>
    selectPageOfRow(state, 'itemId' in change ? change.itemId : undefined);
  const pages = uniq(changes.map(getPage));
  // Without a page, the request reloads all loaded pages.
  const page = pages.length === 1 ? pages[0] : undefined;
  yield* put(cartActions.cartRequest({page, isCalculated: true, isChangeItems: true}));
}
