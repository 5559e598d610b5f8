import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useSystemBarsStyle} from 'App/helpers/hooks/navBar';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {cookies} from 'App/platform/cookies';
import {secureStorage} from 'App/platform/secureStorage';
import {getOnboarding, onboardingActions} from 'App/store/onboarding';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {debounce} from 'es-toolkit/function/debounce';
import {useEffect} from 'react';
import {AppState} from 'react-native';
import {
  type ChosenOnboarding,
  chooseOnboarding,
  chooseStartOnboarding,
  requestOnboardings,
  selectHasWelcome,
} from './chooseOnboarding';
import {setServicesInstance} from './servicesHandle';

type Store = ReturnType<typeof useAppStore>;

const CAMERA = 'SearchPhoto';

/** Saves the session in the iOS keychain, which survives if the user removes the app. */
const saveSession = async ({settings, user}: RootState) => {
  const isAuthorized = !deviceConfig.isForceClearData && !!user.user;
  const saved = await cookies.get(settings.serverUrl);
  await secureStorage.set('tavi_cookie', JSON.stringify(saved));
  await secureStorage.set('is_authorized', String(isAuthorized));
};

/** Reloads data when the user returns to the app. On iOS, saves the session when they leave. */
const followAppState = (store: Store) => {
  const reload = debounce(() => store.dispatch(stuffActions.appReturned()), TimeDelay.delay200);
  const subscriptions = [
    AppState.addEventListener('change', state => {
      if (state === 'active') {
        reload();
      } else {
        reload.cancel();
      }
      if (state === 'inactive' && deviceConfig.isIOS && !deviceConfig.isDetox) {
        saveSession(store.getState()).catch(() => undefined);
      }
    }),
    AppState.addEventListener('memoryWarning', () => logEvent('memory_warning', {external: {}})),
  ];
  return () => {
    reload.cancel();
    for (const subscription of subscriptions) {
      // Browsers have no memory warnings and return no subscription for them.
      subscription?.remove();
    }
  };
};

const showOnboarding = (store: Store, chosen?: ChosenOnboarding) => {
  if (!chosen) {
    return;
  }
  const {id, pages = [], params} = chosen.entry;
  // `checkOnBoarding` calls this while the navigation opens a screen, so wait until it is open.
  setTimeout(() => {
    const options = {id, type: chosen.type, ...params};
    store.dispatch(onboardingActions.showOnBoardingModal(pages, options));
  });
};

/** Shows the onboarding of the first screen, and lets other screens show theirs when they open. */
const useOnboardingCheck = (store: Store) => {
  // Wait for the end of the splash, because an onboarding that the splash covers would count as
  // seen.
  const canShowOnboarding = useAppSelector(({stuff}) => stuff.isLoaded) || !!deviceConfig.isDetox;
  const hasWelcome = useAppSelector(selectHasWelcome);
  // biome-ignore lint/correctness/useExhaustiveDependencies: run again if the welcome pages load late
  useEffect(() => {
    if (!canShowOnboarding) {
      return;
    }
    const checkOnBoarding = (screenName: string) => {
      const isScanning =
        screenName === CAMERA &&
        store.getState().stuff.typeCamera === Constants.cameraTypes.barcode;
      // Don't cover the camera while the user scans a barcode.
      if (!isScanning) {
        showOnboarding(store, chooseOnboarding(store, screenName));
      }
    };
    setServicesInstance({checkOnBoarding});
    showOnboarding(store, chooseStartOnboarding(store));
    return () => setServicesInstance(undefined);
  }, [store, canShowOnboarding, hasWelcome]);
};

/** Listens to events of the OS while the app runs, and decides which onboarding a screen shows. */
export const ServicesContainer = () => {
  const store = useAppStore();
  const isConnected = useAppSelector(({stuff}) => stuff.isConnected);
  const onboarding = useAppSelector(getOnboarding);
  const {withDarkMode, withStripes} = onboarding.params;
  const bars = {
    statusBar: withDarkMode ? 'light' : 'auto',
    navBar: withStripes ? 'light' : 'auto',
    isOverScreens: true,
  } as const;
  useSystemBarsStyle(bars, onboarding.visible);

  useEffect(() => {
    requestOnboardings(store);
    return followAppState(store);
  }, [store]);
  useOnboardingCheck(store);

  useEffect(() => {
    if (isConnected) {
      IvuAnalytics.checkUnsentEvents();
    }
  }, [isConnected]);

  return null;
};
