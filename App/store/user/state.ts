import type {
  Agreement,
  Counterparty,
  CounterpartyList,
  CurrencyRecord,
  ProfileBlock,
  SearchHistoryEntry,
  SocialUser,
  UserRecord,
} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {QueryStatus} from 'App/store/query';
import type {ColorScheme} from 'App/store/settings';

export type ListType = 'cards' | 'row';

export type UserState = {
  /** Null for a guest. */
  user: UserRecord | null;
  /** Whether the user's record is loading. */
  fetching: boolean;
  fetchingLogout: boolean;
  cityId: number | null;
  /** Newest first. */
  searchHistory: SearchHistoryEntry[];
  listType: ListType;
  currency: CurrencyRecord;
  socialUser: SocialUser | null;
  isAppReviewShown: boolean;
  /**
   * Blocks of the profile page. After a restart, they come from the last run until the page has
   * reloaded.
   */
  profileData: ProfileBlock[];
  /** Loading status of the profile page in this run of the app. */
  fetchingProfileData: QueryStatus;
  /** Visitor id of the analytics collector. */
  ivuUid: string;
  hasPushPermission: boolean | null;
  /**
   * True until the user places an order, and again after they sign out. While true, the checkout
   * doesn't copy the home address of their last order.
   */
  shouldResetOrder: boolean;
  bonus: number | null;
  activeCounterparty?: Counterparty | null;
  allCounterpartiesList: CounterpartyList | null;
  /**
   * How often the active counterparty has changed. Part of the query keys for prices, so that they
   * reload.
   */
  buyerChanges: number;
  mode?: ColorScheme | null;
  sberCreditLimitFetching?: boolean;
  sberCreditLimit?: {success?: boolean; limit?: number};
  agreements?: Agreement[];
  haveAgreementsFailed?: boolean;
};

export const INITIAL_STATE: UserState = {
  user: null,
  fetching: false,
  fetchingLogout: false,
  cityId: null,
  searchHistory: [],
  listType: 'cards',
  currency: Constants.currencyRUB,
  socialUser: null,
  isAppReviewShown: false,
  profileData: [],
  fetchingProfileData: {},
  ivuUid: '',
  hasPushPermission: null,
  shouldResetOrder: true,
  bonus: null,
  activeCounterparty: null,
  allCounterpartiesList: null,
  buyerChanges: 0,
};

export type UserHandlers<Actions extends Creators> = HandlersOf<UserState, Actions>;

/** When a guest signs in, their profile page is removed, because it asks them to sign in. */
export const setUser = (state: UserState, user: UserRecord): UserState => ({
  ...state,
  user: {person_type: Constants.personTypes.privatePerson.id, ...user},
  ...(!state.user && {profileData: [], fetchingProfileData: {}}),
});

/** Ignores late responses after a sign-out, because a guest has no record. */
export const changeUser = (state: UserState, data: Partial<UserRecord>): UserState =>
  state.user ? {...state, user: {...state.user, ...data}} : state;
