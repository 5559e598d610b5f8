import type {ApiResponse} from 'App/api/ApiResponse';
import {Constants} from 'App/config/Constants';
import {parseErrors} from 'App/helpers/server/errors';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {put, select} from 'typed-redux-saga';

/**
 * What the buyer has changed jumps back: the server's reason, or else the text, says why. Without a
 * connection the app says so itself.
 */
export function* tellFailure(response: ApiResponse | undefined, text: string) {
  if (yield* select(isConnectedSelector)) {
    const messages = Object.values(parseErrors(response?.data)).flat();
    const reason = messages.find(message => typeof message === 'string');
    yield* put(
      stuffActions.showToastMessage({toastType: Constants.toastType.error, text: reason ?? text}),
    );
  }
}
