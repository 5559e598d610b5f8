import type {OnboardingEntry, OnboardingPage} from 'App/api/records/app';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {toRecords, withoutNulls} from 'App/helpers/server/coerce';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';

/** `id` is the id of the onboarding, and `type` is the name of its list. */
export type OnboardingParams = {
  id?: string;
  type?: string;
  withStripes?: boolean;
  withDarkMode?: boolean;
  [option: string]: unknown;
};

type OnboardingState = {
  /** Versions of the stored onboarding pages, by list. */
  onboardingVersions: Record<string, string>;
  onboardingPages: Record<string, OnboardingEntry[]>;
  /** Onboarding that is on screen. */
  onBoarding: {pages: OnboardingPage[]; visible: boolean; params: OnboardingParams};
  /** Ids of the onboardings that the user has already seen, by list. */
  seenOnboardings: Record<string, string[]>;
};

const NOTHING_SHOWN = {pages: [], visible: false, params: {}};

export const INITIAL_STATE: OnboardingState = {
  onboardingVersions: {},
  onboardingPages: {},
  onBoarding: NOTHING_SHOWN,
  seenOnboardings: {},
};

export const onboardingActions = createActions({
  setOnboardingVersions: (data: {versionName: string; versionValue: string}) => ({data}),
  setOnboarding: (data: OnboardingEntry[], versionName: string) => ({data, versionName}),
  setSeenOnboardings: (data: {id?: string; type?: string}) => ({data}),
  showOnBoardingModal: (pages: OnboardingPage[], params?: OnboardingParams) => ({pages, params}),
  hideOnBoardingModal: () => undefined,
});

const {onBoardingTracking} = Constants.permissionTypes;

const readEntries = (data: unknown[]) =>
  toRecords(withoutNulls(data))?.map(({pages, ...entry}) => ({
    ...entry,
    pages: toRecords(pages),
  })) as OnboardingEntry[];

/** Removes the page that asks for permission to track the user. */
const withoutTrackingPage = (entries: OnboardingEntry[]): OnboardingEntry[] => {
  const [first, ...others] = entries;
  const trackingPage = first?.pages?.find(
    ({buttonHandlerParams}) => buttonHandlerParams?.type === onBoardingTracking,
  );
  if (!first || !trackingPage) {
    return entries;
  }
  return [{...first, pages: first.pages?.filter(page => page !== trackingPage)}, ...others];
};

export const reducer = createReducer<OnboardingState, ActionsOf<typeof onboardingActions>>(
  INITIAL_STATE,
  {
    SET_ONBOARDING_VERSIONS: (state, {data: {versionName, versionValue}}) => {
      const {[versionName]: _seen, ...seenOnboardings} = state.seenOnboardings;
      // Remove the old pages. If the new ones don't arrive, the next start requests them again.
      const {[versionName]: _outdated, ...onboardingPages} = state.onboardingPages;
      return {
        ...state,
        onboardingPages,
        onboardingVersions: {...state.onboardingVersions, [versionName]: versionValue},
        seenOnboardings,
      };
    },
    SET_ONBOARDING: (state, {data, versionName}) => {
      // The response may be anything. If it isn't a list, store nothing, so that the next start
      // requests it again.
      if (!Array.isArray(data)) {
        return state;
      }
      const isTrackingDenied = AppConfig.adTrackingStatus === Constants.adTrackingStatus.denied;
      const entries = readEntries(data);
      const pages =
        versionName === 'new-user' && isTrackingDenied ? withoutTrackingPage(entries) : entries;
      return {...state, onboardingPages: {...state.onboardingPages, [versionName]: pages}};
    },
    SET_SEEN_ONBOARDINGS: (state, {data: {id, type}}) => {
      if (!id || !type) {
        return state;
      }
      const seen = state.seenOnboardings[type] ?? [];
      return seen.includes(id)
        ? state
        : {...state, seenOnboardings: {...state.seenOnboardings, [type]: [...seen, id]}};
    },
    SHOW_ON_BOARDING_MODAL: (state, {pages, params = {}}) => ({
      ...state,
      onBoarding: {pages, visible: true, params},
    }),
    HIDE_ON_BOARDING_MODAL: state => ({...state, onBoarding: NOTHING_SHOWN}),
  },
);

export const getOnboarding = ({onboarding}: RootState) => onboarding.onBoarding;
/**
 * Whether an onboarding is open that must close when the app restarts. Only the greeting stays
 * open.
 */
export const getOnboardingVisible = ({onboarding: {onBoarding}}: RootState) =>
  onBoarding.visible && onBoarding.params.id !== 'greeting';

/**
 * Onboarding with this id, and the name of its list. If several lists contain it, the last one
 * applies.
 */
export const getOnboardingById = createSelector(
  ({onboarding}: RootState) => onboarding.onboardingPages,
  (_state: RootState, id: string) => id,
  (pages, id) => {
    const found = Object.entries(pages)
      .flatMap(([type, entries]) => entries.map(onboarding => ({type, onboarding})))
      .findLast(({onboarding}) => onboarding.id === id);
    return {onboarding: found?.onboarding, type: found?.type};
  },
);
