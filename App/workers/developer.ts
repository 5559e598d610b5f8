import type {Api} from 'App/api/Api';
import {developerActions} from 'App/store/developer';
import {serverUrlSelector, serviceListSelector, settingsActions} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {call, put, select} from 'typed-redux-saga';
import {latest} from './bindings';

type Developer = typeof developerActions;
type Settings = typeof settingsActions;

function* getBaseUrl(api: Api) {
  const baseUrl = yield* call(api.getBaseUrl);
  if (baseUrl) {
    yield* put(developerActions.baseUrlSuccess(baseUrl));
  }
}

function* changeUserIp(api: Api, {enabled, userIp}: ReturnType<Developer['changeUserIp']>) {
  yield* call(api.changeUserIp, enabled, userIp);
}

function* setCookie(api: Api, {enabled, cookie}: ReturnType<Developer['setCookie']>) {
  const serverUrl = yield* select(serverUrlSelector);
  yield* call(api.setCookie, enabled, cookie, serverUrl);
}

function* setUserAgent(api: Api, {enabled, userAgent}: ReturnType<Developer['setUserAgent']>) {
  yield* call(api.setUserAgent, enabled, userAgent);
}

function* setTestServer(api: Api, {serverUrl, serviceList}: ReturnType<Settings['setTestServer']>) {
  yield* call(api.setTestServer, serverUrl, serviceList);
  yield* put(developerActions.baseUrlRequest());
}

/** Applies the new address, which the reducer has already stored in the list of services. */
function* setRefundServiceUrl(api: Api) {
  const serverUrl = yield* select(serverUrlSelector);
  const serviceList = yield* select(serviceListSelector);
  yield* call(api.setTestServer, serverUrl, serviceList);
}

function* setGetParameter(
  api: Api,
  {enabled, getParameter}: ReturnType<Settings['setGetParameter']>,
) {
  yield* call(api.setGetParameter, enabled, getParameter);
}

function* setNewHeader(api: Api, {enabled, header}: ReturnType<Settings['setNewHeader']>) {
  yield* call(api.setNewHeader, enabled, header);
}

function* setVersion(api: Api, {enabled, version}: ReturnType<Settings['setVersion']>) {
  yield* call(api.setVersion, enabled, version);
}

/**
 * Sets the A/B test segment. If a developer has selected it, also reloads the manifest, which
 * depends on the segment. At startup, the manifest has just loaded, so it isn't requested again.
 */
function* setABSegment(
  api: Api,
  {enabled, value, isStartUp}: ReturnType<Settings['setABSegment']>,
) {
  yield* call(api.setABSegment, enabled, value ?? undefined);
  if (enabled && !isStartUp) {
    yield* put(stuffActions.getManifestRequest(true));
  }
}

function* getServers(api: Api) {
  const response = yield* call(api.getTestServers);
  yield* put(
    response.ok
      ? settingsActions.serversSuccess(response.data?.items ?? undefined)
      : settingsActions.serversFailure(),
  );
}

export const developerBindings = [
  latest(developerActions.baseUrlRequest, getBaseUrl),
  latest(developerActions.changeUserIp, changeUserIp),
  latest(developerActions.setCookie, setCookie),
  latest(developerActions.setUserAgent, setUserAgent),
  latest(settingsActions.setTestServer, setTestServer),
  latest(settingsActions.setRefundServiceUrl, setRefundServiceUrl),
  latest(settingsActions.setGetParameter, setGetParameter),
  latest(settingsActions.setNewHeader, setNewHeader),
  latest(settingsActions.setVersion, setVersion),
  latest(settingsActions.setABSegment, setABSegment),
  latest(settingsActions.serversRequest, getServers),
];
