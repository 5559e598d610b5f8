import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {crashlyticsSetAttribute, setUserProperty} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import {catalogActions} from 'App/store/catalog';
import {
  getABSegmentSelector,
  getHeaderDataSelector,
  getVersionSelector,
  settingsActions,
} from 'App/store/settings';
import {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';

/** Learns what the server allows and switches on for this version; the start goes on from there. */
export function* getManifest(api: Api) {
  const segment = yield* select(getABSegmentSelector);
  const version = yield* select(getVersionSelector);
  const header = yield* select(getHeaderDataSelector);
  const response = yield* call(
    api.getManifest,
    segment.enabled ? segment.value : null,
    version.isEnabled ? version.value : null,
    header.isEnabled ? header.value : null,
  );
  if (!response.ok) {
    yield* put(stuffActions.getManifestFailure());
    return;
  }

  const value = segment.enabled ? segment.value : response.headers?.['tavimart-ab-segment'];
  IvuAnalytics.setABSegment(value ?? undefined);
  setUserProperty('test_segment', value ?? '');
  crashlyticsSetAttribute('abSegment', value ?? '');
  yield* put(settingsActions.setABSegment(segment.enabled, value, true));

  const manifest = response.data ?? {};
  yield* put(settingsActions.setShowSplashVpn(manifest.showSplashVpn));
  yield* put(settingsActions.setSplashType(manifest.splashType));
  yield* put(stuffActions.getManifestSuccess(manifest));
  if (!manifest.needForceUpdate) {
    yield* put(startupActions.startup());
  }
  if (yield* select(selectUser)) {
    yield* put(catalogActions.itemsForEvaluationRequest());
  }
}
