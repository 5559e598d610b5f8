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
  /** The user's record is on its way. */
  fetching: boolean;
  fetchingLogout: boolean;
  cityId: number | null;
  /** Newest first. */
  searchHistory: SearchHistoryEntry[];
  listType: ListType;
  currency: CurrencyRecord;
  socialUser: SocialUser | null;
  isAppReviewShown: boolean;
  /** The profile page, as it was last time until it comes anew. */
  profileData: ProfileBlock[];
  /** How far it has come in this run of the app. */
  fetchingProfileData: QueryStatus;
  /** The visitor id of the analytics collector. */
  ivuUid: string;
  hasPushPermission: boolean | null;
  /** False once an order was placed since the last sign-out. */
  shouldResetOrder: boolean;
  bonus: number | null;
  activeCounterparty?: Counterparty | null;
  allCounterpartiesList: CounterpartyList | null;
  /** How often somebody else has become the active counterparty. */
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

/** How the slice answers to one subject's actions. */
export type UserHandlers<Actions extends Creators> = HandlersOf<UserState, Actions>;

/** A guest's profile page asks him to sign in: it is dropped once he has. */
export const setUser = (state: UserState, user: UserRecord): UserState => ({
  ...state,
  user: {person_type: Constants.personTypes.privatePerson.id, ...user},
  ...(!state.user && {profileData: [], fetchingProfileData: {}}),
});

/** Only a signed-in user has a record: a late answer must not make one. */
export const changeUser = (state: UserState, data: Partial<UserRecord>): UserState =>
  state.user ? {...state, user: {...state.user, ...data}} : state;
