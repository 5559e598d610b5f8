import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {crashlyticsSetAttribute, setUserProperty} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import {opensHomePage} from 'App/platform/opensHomePage';
import {catalogActions} from 'App/store/catalog';
import {categoryActions, INITIAL_HOME_KEY} from 'App/store/category';
import {selectHasOverrides} from 'App/store/overrides';
import type {RootState} from 'App/store/rootReducer';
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
import {parseManifest} from './parseManifest';

const getEnabled = ({isEnabled, value}: {isEnabled: boolean; value: string}) =>
  isEnabled ? value : null;

/**
 * Requests the home page in parallel with the manifest. The first screen needs both, so it appears
 * sooner.
 */
function* requestHomePage() {
  const {items, pending} = yield* select(({category}: RootState) => category.homeBlocks);
  // Don't request the page yet if a developer has changed the requests, because these changes apply
  // only after the manifest has loaded.
  if (opensHomePage() && !items && !pending && !(yield* select(selectHasOverrides))) {
    const request = {row_num: 0, reset: true, queryKey: INITIAL_HOME_KEY};
    yield* put(categoryActions.homeBlocksRequest(request));
  }
}

/** Loads the manifest and starts the app, unless this version is no longer allowed to run. */
export function* getManifest(api: Api) {
  yield* call(requestHomePage);
  const override = yield* select(getABSegmentSelector);
  const version = yield* select(getVersionSelector);
  const header = yield* select(getHeaderDataSelector);
  const response = yield* call(
    api.getManifest,
    override.enabled ? override.value : null,
    getEnabled(version),
    getEnabled(header),
  );
  if (!response.ok) {
    yield* put(stuffActions.getManifestFailure());
    return;
  }

  // Servers without test segments don't send this header.
  const segment =
    (override.enabled ? override.value : response.headers?.['tavimart-ab-segment']) ?? undefined;
  IvuAnalytics.setABSegment(segment);
  setUserProperty('test_segment', segment ?? '');
  crashlyticsSetAttribute('abSegment', segment ?? '');
  yield* put(
    settingsActions.setABSegment({enabled: override.enabled, value: segment, isStartUp: true}),
  );

  const manifest = parseManifest(response.data);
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
