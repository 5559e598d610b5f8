import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {isOwnUrl} from 'App/helpers/navigation/links';
import {toRecord, toRecords} from 'App/helpers/server/coerce';
import {getStateUser, userActions} from 'App/store/user';
import {cancelOnSignOut, watcher} from 'App/workers/bindings';
import {buffers, type Channel, channel} from 'redux-saga';
import {put, select, take} from 'typed-redux-saga';

export const isGuestResponse = (name: string, {status, config, data}: Partial<ApiResponse>) =>
  // Ignore status 401 from servers of other companies, because it may have other reasons there.
  (status === 401 && (!config?.baseURL || isOwnUrl(config.baseURL))) ||
  // For guests, the server returns a profile page with this block.
  (name === 'getUserProfileData' &&
    !!toRecords(data)?.some(({component}) => component === 'EmptyData'));

/**
 * Returns an API that calls `onGuestResponse` with the name of its method if the server has treated
 * the user as a guest.
 */
const watchResponses = (api: Api, onGuestResponse: (methodName: string) => void) =>
  new Proxy(api, {
    get: (methods, name) => {
      const method = methods[name as keyof Api] as unknown;
      if (typeof method !== 'function') {
        return method;
      }
      return (...args: unknown[]) => {
        const result = method(...args);
        Promise.resolve(result).then(response => {
          if (isGuestResponse(String(name), toRecord(response))) {
            onGuestResponse(String(name));
          }
        });
        return result;
      };
    },
  });

/**
 * Reloads the user after the server has treated them as a guest, because their session may have
 * ended. `guestResponses` contains the names of the API methods with such a response.
 */
function* checkSession(guestResponses: Channel<string>) {
  /**
   * Time of the last check for each API method. Some methods may reject signed-in users, too, so
   * each causes at most one check per minute.
   */
  const checkedAt = new Map<string, number>();
  while (true) {
    const name = yield* take(guestResponses);
    const {user, fetching, fetchingLogout} = yield* select(getStateUser);
    const isCheckDue = Date.now() - (checkedAt.get(name) ?? 0) > TimeDelay.delay60000;
    if (user && !fetching && !fetchingLogout && isCheckDue) {
      checkedAt.set(name, Date.now());
      yield* put(userActions.userRequest({withoutUpdateOrder: true}));
    }
  }
}

/**
 * Sessions can end on the server without notice, for example after a password change. So if a
 * signed-in user is treated as a guest, asks the server who is signed in. Returns the API that
 * detects this, and the binding that asks.
 */
export const watchSession = (api: Api) => {
  const guestResponses = channel<string>(buffers.sliding(10));
  return {
    api: watchResponses(api, methodName => guestResponses.put(methodName)),
    binding: cancelOnSignOut(watcher([], () => checkSession(guestResponses))),
  };
};
