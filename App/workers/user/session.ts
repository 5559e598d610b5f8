import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {cookies} from 'App/platform/cookies';
import {serverUrlSelector} from 'App/store/settings';
import {getMindboxUUID} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {all, call, put, select, take} from 'typed-redux-saga';

const setCookie = (url: string, name: string, value: string) =>
  cookies.set(url, {name, value}).catch(() => undefined);

/** Opens a session. Guests need a session, too. */
export function* getSession(api: Api) {
  const {ok, headers} = yield* call(api.getSession);
  if (!ok) {
    return;
  }
  const segment = headers?.['tavimart-ab-segment'];
  if (segment) {
    const serverUrl = yield* select(serverUrlSelector);
    const url = deviceConfig.isDetoxTestben ? Constants.domainNameTestben : serverUrl;
    yield* call(setCookie, url, 'abSegment', segment);
  }
  yield* put(userActions.getSessionSuccess());
}

/**
 * Completes a sign-in: loads the user and their active counterparty. Returns whether the user has
 * loaded. If not, `getUser` has already shown a message to a guest, so the form needs none.
 */
export function* enter() {
  const knownId = yield* select(selectUserID);
  // Start `take` before the request, so that it can't miss the result.
  const {end} = yield* all({
    end: take([userActions.userSuccess.type, userActions.userFailure.type]),
    request: put(
      userActions.userRequest({
        shouldUpdateCity: true,
        forceUpdate: true,
        shouldUpdateAllUserData: true,
      }),
    ),
  });
  const hasArrived = end.type === userActions.userSuccess.type;
  // If the same user has only signed in at their bank, keep the counterparty, because they may be
  // ordering for somebody else.
  if (hasArrived && (yield* select(selectUserID)) !== knownId) {
    yield* put(userActions.getActiveCounterpartyRequest());
  }
  return hasArrived;
}

/** Tells the mailing service which user is on this device. */
export function* notifyMindbox(operation: Api['mindboxAuth'], userId?: number) {
  const deviceUUID = yield* select(getMindboxUUID);
  if (deviceUUID && userId) {
    yield* call(operation, deviceUUID, userId);
  }
}

/** Adds the colour scheme to the `User-Agent` header of analytics requests. */
export function setNewHeaderIvu(
  api: Api,
  {mode, isSystem}: ReturnType<typeof userActions.setColorMode>,
) {
  api.setNewHeaderIvu((!isSystem && mode) || 'system');
}
