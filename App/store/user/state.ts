import type {PageMeta} from 'App/api/records/cart';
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
import type {FieldErrors} from 'App/helpers/server/errors';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {ColorScheme} from 'App/store/settings';

/** `true` where the server refuses without naming a field. */
export type UserErrors = FieldErrors | true | null;
export type ListType = 'cards' | 'row';
export type PromoCodesPage = {
  items?: Record<string, unknown>[];
  meta?: PageMeta;
};

export type UserState = {
  /** Null for a guest. */
  user: UserRecord | null;
  /** Errors and busy flag that the flows of sign-in, sign-up, passwords and the profile share. */
  errors: UserErrors;
  fetching: boolean;
  fetchingLogout: boolean;
  fetchingProfileData: boolean;
  cityId: number | null;
  /** Newest first. */
  searchHistory: SearchHistoryEntry[];
  listType: ListType;
  currencyList: CurrencyRecord[] | null;
  currency: CurrencyRecord;
  socialUser: SocialUser | null;
  isAppReviewShown: boolean;
  profileData: ProfileBlock[];
  additionalPhonesErrors: UserErrors;
  profileError: true | null;
  /** The visitor id of the analytics collector. */
  ivuUid: string;
  personalDiscountList: Record<string, unknown>[] | null;
  hasPushPermission: boolean | null;
  errorsRemoveUser: UserErrors;
  /** False once an order was placed since the last sign-out. */
  shouldResetOrder: boolean;
  bonus: number | null;
  counterpartiesList: CounterpartyList | null;
  addCounterpartyErrors: UserErrors;
  activeCounterparty?: Counterparty | null;
  allCounterpartiesList: CounterpartyList | null;
  mode?: ColorScheme | null;
  issueScreenFetching?: boolean;
  fetchingDiscounts?: boolean;
  sberCreditLimitFetching?: boolean;
  sberCreditLimit?: {success?: boolean; limit?: number};
  counterParty?: Counterparty[];
  fetchingRemoveUser?: boolean;
  fetchingPromoCodes?: boolean;
  promoCodesList?: PromoCodesPage | null;
  agreements?: Agreement[];
};

export const INITIAL_STATE: UserState = {
  user: null,
  errors: null,
  fetching: false,
  fetchingLogout: false,
  fetchingProfileData: false,
  cityId: null,
  searchHistory: [],
  listType: 'cards',
  currencyList: null,
  currency: Constants.currencyRUB,
  socialUser: null,
  isAppReviewShown: false,
  profileData: [],
  additionalPhonesErrors: null,
  profileError: null,
  ivuUid: '',
  personalDiscountList: null,
  hasPushPermission: null,
  errorsRemoveUser: null,
  shouldResetOrder: true,
  bonus: null,
  counterpartiesList: null,
  addCounterpartyErrors: null,
  activeCounterparty: null,
  allCounterpartiesList: null,
};

/** How the slice answers to one subject's actions. */
export type UserHandlers<Actions extends Creators> = HandlersOf<UserState, Actions>;

export const started = (state: UserState): UserState => ({...state, fetching: true, errors: null});
export const succeeded = (state: UserState): UserState => ({
  ...state,
  fetching: false,
  errors: null,
});
export const failed = (state: UserState, {errors}: {errors: UserErrors}): UserState => ({
  ...state,
  fetching: false,
  errors,
});
export const withoutErrors = (state: UserState): UserState => ({...state, errors: null});

export const withPersonType = (user: UserRecord): UserRecord => ({
  person_type: Constants.personTypes.privatePerson.id,
  ...user,
});

/** Only a signed-in user has a record: a late answer must not make one. */
export const changeUser = (state: UserState, data: Partial<UserRecord>): UserState =>
  state.user ? {...state, user: {...state.user, ...data}} : state;

export const clearErrors = (state: UserState, fields: string[] = []): UserState => ({
  ...state,
  errors: Object.fromEntries(
    Object.entries(state.errors ?? {}).filter(([field]) => !fields.includes(field)),
  ),
});
