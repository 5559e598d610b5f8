import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {OnboardingEntry} from 'App/api/records/app';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {cookies} from 'App/platform/cookies';
import {secureStorage} from 'App/platform/secureStorage';
import {categoryActions} from 'App/store/category';
import {onboardingActions} from 'App/store/onboarding';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {debounce} from 'es-toolkit/function/debounce';
import {useEffect} from 'react';
import {AppState} from 'react-native';
import {setServicesInstance} from './servicesHandle';

type Store = ReturnType<typeof useAppStore>;

const NEW_USER = 'new-user';
const FIRST_SCREEN = 'Catalog';
const CAMERA = 'SearchPhoto';

/** What may have changed while the app was away. */
const refreshUser = (store: Store) => {
  const {stuff, user, category} = store.getState();
  const isBusy =
    stuff.fetchingPushPermission ||
    user.fetching ||
    category.fetchingHome ||
    deviceConfig.isFirstOpen;
  if (AppState.currentState === 'active' && user.user && !isBusy) {
    store.dispatch(userActions.userRequest({withoutUpdateOrder: true}));
    store.dispatch(
      categoryActions.homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true}),
    );
    store.dispatch(stuffActions.checkPushPermission());
  }
};

/** Keeps the session where it outlives the app itself: iOS leaves the keychain when an app is removed. */
const saveSession = async ({settings, user}: RootState) => {
  const isAuthorized = !deviceConfig.isForceClearData && !!user.user;
  const saved = await cookies.get(settings.serverUrl);
  await secureStorage.set('tavi_cookie', JSON.stringify(saved));
  await secureStorage.set('is_authorized', String(isAuthorized));
};

const followAppState = (store: Store) => {
  const refresh = debounce(() => refreshUser(store), TimeDelay.delay200);
  const subscriptions = [
    AppState.addEventListener('change', state => {
      refresh();
      if (state === 'inactive') {
        refresh.cancel();
        if (deviceConfig.isIOS && !deviceConfig.isDetox) {
          saveSession(store.getState()).catch(() => undefined);
        }
      }
    }),
    AppState.addEventListener('memoryWarning', () => logEvent('memory_warning', {external: {}})),
  ];
  return () => {
    refresh.cancel();
    for (const subscription of subscriptions) {
      // Browsers have no memory warnings, and give nothing to remove.
      subscription?.remove();
    }
  };
};

/** Asks for the introductions that are new, or that never arrived. */
const requestOnboardings = ({getState, dispatch}: Store) => {
  const {stuff, onboarding} = getState();
  const {onboardings = {}, onboardingsUri} = stuff.appManifest ?? {};
  for (const [versionName, versionValue] of Object.entries(onboardings)) {
    const isKnown =
      onboarding.onboardingVersions[versionName] === versionValue &&
      !!onboarding.onboardingPages[versionName];
    if (onboardingsUri && versionValue !== '0' && !isKnown) {
      dispatch(onboardingActions.setOnboardingVersions({versionName, versionValue}));
      dispatch(
        stuffActions.customRequest(
          `${onboardingsUri}${versionName}/`,
          {},
          {action: onboardingActions.setOnboarding.type, params: {versionName}},
        ),
      );
    }
  }
};

const findFor = (screenName: string, entries: OnboardingEntry[] = []) =>
  entries.find(({screen}) => screen === screenName);

const isForUser = ({showUserType}: OnboardingEntry, isSignedIn: boolean) => {
  switch (showUserType) {
    case 'notAuth':
      return !isSignedIn && !deviceConfig.hasSavedUser;
    case 'auth':
      return isSignedIn;
    default:
      return showUserType === 'all';
  }
};

type Chosen = {type: string; entry: OnboardingEntry};

/** The introduction for a screen, if one is due. */
const chooseOnboarding = (
  {getState, dispatch}: Store,
  screenName: string,
  isStart?: boolean,
): Chosen | undefined => {
  const {onboarding, user} = getState();
  const {onboardingPages, seenOnboardings} = onboarding;
  const {isDetox, isDetoxWithOnboarding} = deviceConfig;
  const isSeen = (type: string, entry?: OnboardingEntry) =>
    !!entry && !!seenOnboardings[type]?.includes(entry.id);

  const forNewUser = findFor(screenName, onboardingPages[NEW_USER]);
  let chosen: Chosen | undefined;
  if (isStart && (isDetoxWithOnboarding || !isSeen(NEW_USER, forNewUser))) {
    chosen = forNewUser && {type: NEW_USER, entry: forNewUser};
  } else {
    for (const [type, entries] of Object.entries(onboardingPages)) {
      const entry = findFor(screenName, entries);
      if (entry && type === NEW_USER && !isSeen(type, entry)) {
        // New users are welcomed at the start alone.
        dispatch(onboardingActions.setSeenOnboardings({id: entry.id, type}));
      } else if (entry) {
        chosen = {type, entry};
      }
    }
  }
  const isDue =
    chosen &&
    (isDetoxWithOnboarding || (!isDetox && !isSeen(chosen.type, chosen.entry))) &&
    isForUser(chosen.entry, !!user.user);
  return isDue ? chosen : undefined;
};

/** The welcome, or else what belongs to the screen that a link has opened under the splash. */
const chooseForStart = (store: Store) => {
  const shown = getInstance()?.getCurrentRoute()?.name ?? FIRST_SCREEN;
  return (
    chooseOnboarding(store, FIRST_SCREEN, true) ??
    (shown === FIRST_SCREEN ? undefined : chooseOnboarding(store, shown))
  );
};

/** Listens to the system while the app runs, and decides which introduction a screen shows. */
export const ServicesContainer = () => {
  const store = useAppStore();
  const {setBarsStyle} = useNavBarBackground();
  const isConnected = useAppSelector(({stuff}) => stuff.isConnected);
  // Under the splash nobody would see an introduction, and it would count as seen.
  const canIntroduce = useAppSelector(({stuff}) => stuff.isLoaded) || !!deviceConfig.isDetox;
  const hasWelcome = useAppSelector(
    ({onboarding}) => !!findFor(FIRST_SCREEN, onboarding.onboardingPages[NEW_USER]),
  );

  useEffect(() => {
    requestOnboardings(store);
    return followAppState(store);
  }, [store]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a welcome that arrives late is shown late
  useEffect(() => {
    if (!canIntroduce) {
      return;
    }
    const show = (chosen?: Chosen) => {
      if (!chosen) {
        return;
      }
      const {id, pages = [], params} = chosen.entry;
      setBarsStyle({statusBar: 'auto', navBar: params?.withStripes ? 'light' : 'auto'});
      setTimeout(() => {
        const options = {id, type: chosen.type, ...params};
        store.dispatch(onboardingActions.showOnBoardingModal(pages, options));
      });
    };
    const checkOnBoarding = (screenName: string) => {
      const isScanning =
        screenName === CAMERA &&
        store.getState().stuff.typeCamera === Constants.cameraTypes.barcode;
      show(isScanning ? undefined : chooseOnboarding(store, screenName));
    };
    setServicesInstance({checkOnBoarding});
    show(chooseForStart(store));
    return () => setServicesInstance(undefined);
  }, [store, setBarsStyle, canIntroduce, hasWelcome]);

  useEffect(() => {
    if (isConnected) {
      IvuAnalytics.checkUnsentEvents();
    }
  }, [isConnected]);

  return null;
};
