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

export type ChosenOnboarding = {type: string; entry: OnboardingEntry};

/**
 * Returns the onboarding that a screen should show, or undefined if there is none. Set `isStart`
 * when the app has just started: the welcome pages for new users then come first.
 */
export const chooseOnboarding = (
  {getState, dispatch}: Store,
  screenName: string,
  {isStart = false} = {},
): ChosenOnboarding | undefined => {
  const {onboarding, user} = getState();
  const {onboardingPages, seenOnboardings} = onboarding;
  const {isDetox, isDetoxWithOnboarding} = deviceConfig;
  const isSeen = (type: string, entry?: OnboardingEntry) =>
    !!entry && !!seenOnboardings[type]?.includes(entry.id);

  const welcome = findFor(screenName, onboardingPages[NEW_USER]);
  let chosen: ChosenOnboarding | undefined;
  // When the app starts, show only the welcome pages until the user has seen them.
  if (isStart && (isDetoxWithOnboarding || !isSeen(NEW_USER, welcome))) {
    chosen = welcome && {type: NEW_USER, entry: welcome};
  } else {
    // If several lists have an entry for this screen, the last one applies.
    for (const [type, entries] of Object.entries(onboardingPages)) {
      const entry = findFor(screenName, entries);
      if (entry && type === NEW_USER && !isSeen(type, entry)) {
        // Mark the welcome pages as seen, because new users get them only when the app starts.
        dispatch(onboardingActions.setSeenOnboardings({id: entry.id, type}));
      } else if (entry) {
        chosen = {type, entry};
      }
    }
  }
  if (!chosen || !isForUser(chosen.entry, !!user.user)) {
    return undefined;
  }
  // Automated tests see either every onboarding, even repeatedly, or none.
  const isDue = isDetoxWithOnboarding || (!isDetox && !isSeen(chosen.type, chosen.entry));
  return isDue ? chosen : undefined;
};

/**
 * Returns the welcome pages. If they aren't due, returns the onboarding of the screen that a link
 * has opened behind the splash.
 */
export const chooseStartOnboarding = (store: Store) => {
  const currentScreen = getInstance()?.getCurrentRoute()?.name ?? FIRST_SCREEN;
  return (
    chooseOnboarding(store, FIRST_SCREEN, {isStart: true}) ??
    (currentScreen === FIRST_SCREEN ? undefined : chooseOnboarding(store, currentScreen))
  );
};

/** Whether the welcome pages are loaded. They may arrive late. */
export const selectHasWelcome = ({onboarding}: RootState) =>
  !!findFor(FIRST_SCREEN, onboarding.onboardingPages[NEW_USER]);
