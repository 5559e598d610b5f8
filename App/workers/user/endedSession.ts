import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {isOwnUrl} from 'App/helpers/navigation/links';
import {toRecord, toRecords} from 'App/helpers/server/coerce';
import {getStateUser, userActions} from 'App/store/user';
import {cancelOnSignOut, watcher} from 'App/workers/bindings';
import {buffers, channel} from 'redux-saga';
import {put, select, take} from 'typed-redux-saga';

/** Whether only somebody who isn't signed in is answered so. */
export const isGuestResponse = (name: string, {status, config, data}: Partial<ApiResponse>) =>
  // Who isn't the marketplace has reasons of his own to refuse.
  (status === 401 && (!config?.baseURL || isOwnUrl(config.baseURL))) ||
  // A guest has a profile page, too.
  (name === 'getUserProfileData' &&
    !!toRecords(data)?.some(({component}) => component === 'EmptyData'));

/**
 * Sessions end on the server without a word, such as by a changed password. So whoever is answered as a guest, though he
 * counts as signed in, has the app ask who he is. Gives the API that notices it, and what asks then.
 */
export const watchSession = (api: Api) => {
  const refusing = channel<string>(buffers.sliding(10));

  const watched = new Proxy(api, {
    get: (methods, name) => {
      const method = methods[name as keyof Api] as unknown;
      if (typeof method !== 'function') {
        return method;
      }
      return (...args: unknown[]) => {
        const answer = method(...args);
        Promise.resolve(answer).then(response => {
          if (isGuestResponse(String(name), toRecord(response))) {
            refusing.put(String(name));
          }
        });
        return answer;
      };
    },
  });

  const askWhoIsSignedIn = function* () {
    /** A service may refuse users, too: it is believed once a minute. */
    const believedAt = new Map<string, number>();
    while (true) {
      const name = yield* take(refusing);
      const {user, fetching, fetchingLogout} = yield* select(getStateUser);
      const isNews = Date.now() - (believedAt.get(name) ?? 0) > TimeDelay.delay60000;
      if (user && !fetching && !fetchingLogout && isNews) {
        believedAt.set(name, Date.now());
        yield* put(userActions.userRequest({withoutUpdateOrder: true}));
      }
    }
  };

  return {api: watched, binding: cancelOnSignOut(watcher([], askWhoIsSignedIn))};
};
