import type {ApiResponse} from 'App/api/ApiResponse';
import {Constants} from 'App/config/Constants';
import {isOutcomeUnknown, parseErrors} from 'App/helpers/server/errors';
import type {RootState} from 'App/store/rootReducer';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {isEqualWith} from 'es-toolkit/predicate/isEqualWith';
import {getContext, put, select, setContext} from 'typed-redux-saga';

type Action = {type: string};

/** Each press has callbacks of its own. */
const areCallbacks = (one: unknown, other: unknown) =>
  (typeof one === 'function' && typeof other === 'function') || undefined;

/**
 * Whoever tries the same again has read why it failed: the message would stand beside the success. Those about
 * anything else stay.
 */
export function* beginAttempt(action: Action) {
  yield* setContext({action});
  const toasts = yield* select(({stuff}: RootState) => stuff.toastMessages);
  for (const {id, failed} of toasts) {
    // More work for the same press is no other attempt.
    if (failed && failed !== action && isEqualWith(failed, action, areCallbacks)) {
      yield* put(stuffActions.hideToastMessage(id));
    }
  }
}

/**
 * What the buyer has changed jumps back: the server's reason, or else the text, says why. Without a
 * connection the app says so itself.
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

/** After a lost answer goods may lie in the cart: whoever tried again would buy them twice. */
export function* showAddFailure(
  response: ApiResponse,
  text = 'Не удалось добавить товары в корзину. Попробуйте ещё раз',
) {
  yield* showFailure(
    response,
    isOutcomeUnknown(response) ? 'Проверьте корзину: товары могли уже добавиться' : text,
  );
}
