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

/** Opens the session that all requests of a guest belong to. */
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

/** What follows every way in: who it is, and whom they buy for. Answers whether they have arrived. */
export function* enter() {
  const knownId = yield* select(selectUserID);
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
  // Who signs in at his bank as well may be in the midst of an order for somebody else.
  if (hasArrived && (yield* select(selectUserID)) !== knownId) {
    yield* put(userActions.getActiveCounterpartyRequest());
  }
  return hasArrived;
}

/** Tells the mailing service who uses this device. */
export function* notifyMindbox(operation: Api['mindboxAuth'], userId?: number) {
  const deviceUUID = yield* select(getMindboxUUID);
  if (deviceUUID && userId) {
    yield* call(operation, deviceUUID, userId);
  }
}

/** The collector learns the colour scheme from the name that the app goes by. */
export function setNewHeaderIvu(
  api: Api,
  {mode, isSystem}: ReturnType<typeof userActions.setColorMode>,
) {
  api.setNewHeaderIvu((!isSystem && mode) || 'system');
}
