import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {MainScreenSkeleton} from 'App/components/ui/skeletons/MainScreenSkeleton';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {offerUpdate} from 'App/platform/kits/inAppUpdate';
import {type ColorScheme, settingsActions} from 'App/store/settings';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {debounce} from 'es-toolkit/function/debounce';
import {Activity, Suspense, useEffect} from 'react';
import {Appearance} from 'react-native';
import {RunningApp} from './RunningApp';
import {useConnection} from './useConnection';

const ForceUpdate = lazyComponent(async () => (await import('./ForceUpdate')).ForceUpdate);

/**
 * Stores changes of the visitor's analytics id, and of the colour scheme of the OS if the app
 * follows it.
 */
const useSystemChanges = () => {
  const {dispatch, getState} = useAppStore();
  useEffect(() => {
    IvuAnalytics.onIvuUidChange = debounce((uid: string) => {
      dispatch(userActions.setIvuUid(uid));
    }, TimeDelay.delay1000);
  }, [dispatch]);

  useEffect(() => {
    const saveScheme = debounce((scheme?: string | null) => {
      const followsSystem = !getState().settings.customColorScheme;
      if (followsSystem && (scheme === 'dark' || scheme === 'light')) {
        dispatch(userActions.setColorMode(scheme as ColorScheme));
      }
    }, TimeDelay.delay500);
    const subscription = Appearance.addChangeListener(({colorScheme}) => saveScheme(colorScheme));
    return () => {
      saveScheme.cancel();
      subscription.remove();
    };
  }, [dispatch, getState]);
};

type RootContainerProps = {
  /** Whether the HTML page's splash covers the app. If so, no skeleton is needed. */
  hasPageSplash?: boolean;
};

/**
 * Renders the app, depending on its manifest. Shows a skeleton while the manifest loads, a retry
 * button if that fails, and only `ForceUpdate` if this version is no longer supported.
 */
export const RootContainer = ({hasPageSplash}: RootContainerProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const {setIsDarkMode} = useNavBarBackground();
  const appManifest = useAppSelector(appManifestSelector);
  const isFetching = useAppSelector(({stuff}) => stuff.appManifestFetching);
  const hasFailed = useAppSelector(({stuff}) => stuff.appManifestError);
  const isTestServer = useAppSelector(({settings}) => settings.serverUrl !== Constants.domainName);
  useSystemChanges();
  useConnection();

  useEffect(() => setIsDarkMode(isDarkMode), [isDarkMode, setIsDarkMode]);
  useEffect(() => {
    if (appManifest && !deviceConfig.isIOS) {
      offerUpdate(appManifest);
    }
  }, [appManifest]);

  const retry = () => {
    // A test server may be unavailable, so return to the production server.
    if (isTestServer) {
      dispatch(settingsActions.setTestServer(Constants.domainName, Constants.serviceList));
    }
    dispatch(stuffActions.getManifestRequest());
  };

  if (isFetching && !hasPageSplash) {
    return <MainScreenSkeleton />;
  }
  if (hasFailed) {
    return <RetryButton withoutNavigation onPress={retry} />;
  }
  // Render the app while the manifest still loads, but hidden and without effects. The first items
  // then appear 100 ms sooner.
  return (
    <Activity mode={isFetching ? 'hidden' : 'visible'}>
      <Suspense fallback={<MainScreenSkeleton />}>
        {appManifest?.needForceUpdate ? <ForceUpdate /> : <RunningApp />}
      </Suspense>
    </Activity>
  );
};
