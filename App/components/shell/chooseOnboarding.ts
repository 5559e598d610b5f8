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

/** Asks for the introductions that are new, or that never arrived. */
export const requestOnboardings = ({getState, dispatch}: Store) => {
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

export type ChosenOnboarding = {type: string; entry: OnboardingEntry};

/** The introduction for a screen, if one is due. */
export const chooseOnboarding = (
  {getState, dispatch}: Store,
  screenName: string,
  isStart?: boolean,
): ChosenOnboarding | undefined => {
  const {onboarding, user} = getState();
  const {onboardingPages, seenOnboardings} = onboarding;
  const {isDetox, isDetoxWithOnboarding} = deviceConfig;
  const isSeen = (type: string, entry?: OnboardingEntry) =>
    !!entry && !!seenOnboardings[type]?.includes(entry.id);

  const forNewUser = findFor(screenName, onboardingPages[NEW_USER]);
  let chosen: ChosenOnboarding | undefined;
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
export const chooseStartOnboarding = (store: Store) => {
  const shown = getInstance()?.getCurrentRoute()?.name ?? FIRST_SCREEN;
  return (
    chooseOnboarding(store, FIRST_SCREEN, true) ??
    (shown === FIRST_SCREEN ? undefined : chooseOnboarding(store, shown))
  );
};

/** The welcome may arrive late. */
export const selectHasWelcome = ({onboarding}: RootState) =>
  !!findFor(FIRST_SCREEN, onboarding.onboardingPages[NEW_USER]);
