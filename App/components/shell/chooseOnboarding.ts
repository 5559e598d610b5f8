import type {OnboardingEntry} from 'App/api/records/app';
import {deviceConfig} from 'App/config/deviceConfig';
import type {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {onboardingActions} from 'App/store/onboarding';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';

type Store = ReturnType<typeof useAppStore>;

const NEW_USER = 'new-user';
const FIRST_SCREEN = 'Catalog';

/** Requests the onboarding lists that are missing or have a new version. */
export const requestOnboardings = ({getState, dispatch}: Store) => {
  const {stuff, onboarding} = getState();
  const {onboardings = {}, onboardingsUri} = stuff.appManifest ?? {};
  for (const [versionName, versionValue] of Object.entries(onboardings)) {
    const isKnown =
      onboarding.onboardingVersions[versionName] === versionValue &&
      !!onboarding.onboardingPages[versionName];
    // The version "0" switches a list off.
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
      // Treat a user with a restored session as signed in, even before their data has loaded.
      return !isSignedIn && !deviceConfig.hasSavedUser;
    case 'auth':
      return isSignedIn;
    default:
      return showUserType === 'all';
  }
};

/** An onboarding and the name of its list. */
export type ChosenOnboarding = {type: string; entry: OnboardingEntry};

const isSeen = ({seenOnboardings}: RootState['onboarding'], {type, entry}: ChosenOnboarding) =>
  !!seenOnboardings[type]?.includes(entry.id);

const isDue = ({onboarding, user}: RootState, chosen: ChosenOnboarding) => {
  if (!isForUser(chosen.entry, !!user.user)) {
    return false;
  }
  // Automated tests of the onboarding see it every time. All other automated tests never see it.
  if (deviceConfig.isDetoxWithOnboarding) {
    return true;
  }
  return !deviceConfig.isDetox && !isSeen(onboarding, chosen);
};

export const chooseOnboarding = ({getState, dispatch}: Store, screenName: string) => {
  const state = getState();
  let chosen: ChosenOnboarding | undefined;
  // If several lists have an entry for this screen, the last one applies.
  for (const [type, entries] of Object.entries(state.onboarding.onboardingPages)) {
    const entry = findFor(screenName, entries);
    if (!entry) {
      continue;
    }
    if (type === NEW_USER && !isSeen(state.onboarding, {type, entry})) {
      // New users get the welcome pages only when the app starts. Don't show them now, but mark
      // them as seen.
      dispatch(onboardingActions.setSeenOnboardings({id: entry.id, type}));
    } else {
      chosen = {type, entry};
    }
  }
  return chosen && isDue(state, chosen) ? chosen : undefined;
};

const findWelcome = ({onboarding}: RootState): ChosenOnboarding | undefined => {
  const entry = findFor(FIRST_SCREEN, onboarding.onboardingPages[NEW_USER]);
  return entry && {type: NEW_USER, entry};
};

/**
 * Returns the onboarding to show on the first screen when the app has just started. Until the user
 * has seen the welcome pages, no other onboarding appears there.
 */
const chooseFirstOnboarding = (store: Store) => {
  const state = store.getState();
  const welcome = findWelcome(state);
  const isWelcomeSeen = !!welcome && isSeen(state.onboarding, welcome);
  if (isWelcomeSeen && !deviceConfig.isDetoxWithOnboarding) {
    return chooseOnboarding(store, FIRST_SCREEN);
  }
  return welcome && isDue(state, welcome) ? welcome : undefined;
};

/**
 * Returns the onboarding to show when the app has started. If the first screen has none, returns
 * the onboarding of the screen that a link has opened behind the splash.
 */
export const chooseStartOnboarding = (store: Store) => {
  const currentScreen = getInstance()?.getCurrentRoute()?.name ?? FIRST_SCREEN;
  return (
    chooseFirstOnboarding(store) ??
    (currentScreen === FIRST_SCREEN ? undefined : chooseOnboarding(store, currentScreen))
  );
};

export const selectHasWelcome = (state: RootState) => !!findWelcome(state);
