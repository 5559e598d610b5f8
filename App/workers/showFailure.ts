import type {ApiResponse} from 'App/api/ApiResponse';
import {Constants} from 'App/config/Constants';
import {isOutcomeUnknown, parseErrors} from 'App/helpers/server/errors';
import type {RootState} from 'App/store/rootReducer';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {isEqualWith} from 'es-toolkit/predicate/isEqualWith';
import {getContext, put, select, setContext} from 'typed-redux-saga';

type Action = {type: string};

/**
 * For `isEqualWith`: treats all callbacks as equal, because every press creates new ones. Returns
 * undefined for other values, so that they are compared as usual.
 */
const areCallbacks = (one: unknown, other: unknown) =>
  (typeof one === 'function' && typeof other === 'function') || undefined;

/**
 * Hides the message about an earlier failure of the same action, because it would stay next to a
 * success. Messages about other actions stay.
 */
export function* hidePreviousFailure(action: Action) {
  // `showFailure` reads the action from this context.
  yield* setContext({action});
  const toasts = yield* select(({stuff}: RootState) => stuff.toastMessages);
  for (const {id, failed} of toasts) {
    // Keep the message if `failed` is the same object as `action`. Another saga is then handling
    // the same press, which is no new attempt.
    if (failed && failed !== action && isEqualWith(failed, action, areCallbacks)) {
      yield* put(stuffActions.hideToastMessage(id));
    }
  }
}

/**
 * Shows why an action has failed: the server's message, or `text` if there is none. Shows nothing
 * without a connection, because the app already says that it is offline. The message disappears
 * when the user tries the same action again.
 */
export function* showFailure(response: ApiResponse | undefined, text: string) {
  if (yield* select(isConnectedSelector)) {
    const messages = Object.values(parseErrors(response?.data)).flat();
    const reason = messages.find(message => typeof message === 'string');
    yield* put(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.error,
        text: reason ?? text,
        failed: yield* getContext<Action>('action'),
      }),
    );
  }
}

/**
 * Shows that adding items to the cart has failed. If the response was lost, asks the user to check
 * the cart, so that they don't buy the items twice.
 */
export function* showAddFailure(
  response: ApiResponse,
  text = 'Не удалось добавить товары в корзину. Попробуйте ещё раз',
) {
  yield* showFailure(
    response,
    isOutcomeUnknown(response) ? 'Проверьте корзину: товары могли уже добавиться' : text,
  );
}
