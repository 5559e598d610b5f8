import type {BlockRecord} from 'App/api/records/block';
import type {PageMeta} from 'App/api/records/cart';
import type {
  Agreement,
  Captcha,
  Counterparty,
  CounterpartyList,
  CurrencyRecord,
  IssueReport,
  ProfileBlock,
  ProfileCounter,
  ProfileItem,
  SearchHistoryEntry,
  SignUpForm,
  SocialUser,
  UserPhone,
  UserRecord,
} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import type {FieldErrors} from 'App/helpers/errors';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import type {ColorScheme} from './settings';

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
  fetchingLoginData: boolean;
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
  /** The login form, which the server composes. */
  loginData: BlockRecord[] | null;
  loginForm: Record<string, string>;
  bonus: number | null;
  passwordErrors: UserErrors;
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
  fetchingLoginData: false,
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
  loginData: null,
  loginForm: {},
  bonus: null,
  passwordErrors: null,
  counterpartiesList: null,
  addCounterpartyErrors: null,
  activeCounterparty: null,
  allCounterpartiesList: null,
};

const SEARCH_HISTORY_LENGTH = 5;

export const userActions = createActions({
  getSession: () => undefined,
  getSessionSuccess: () => undefined,
  loginDataRequest: () => undefined,
  loginDataSuccess: (data: BlockRecord[]) => ({data}),
  loginDataFailure: () => undefined,
  clearLoginData: () => undefined,
  addValueToLoginForm: (value: string, key: string) => ({value, key}),
  clearLoginForm: () => undefined,
  clearLoginFormError: () => undefined,
  loginRequest: (fields: {username: string; password: string; csrf?: string; captcha?: Captcha}) =>
    fields,
  loginFailure: (errors: UserErrors) => ({errors}),
  loginByUrl: (url: string) => ({url}),
  userRequest: (
    fields: {
      shouldUpdateCity?: boolean;
      forceUpdate?: boolean;
      shouldUpdateAllUserData?: boolean;
      shouldUpdateActivePurchase?: boolean;
      withoutUpdateOrder?: boolean;
      withoutRemoveErrors?: boolean;
    } = {},
  ) => fields,
  userSuccess: (user: UserRecord, withoutRemoveErrors?: boolean) => ({user, withoutRemoveErrors}),
  userFailure: () => undefined,
  updateUserData: (data: Partial<UserRecord>) => ({data}),
  logout: (isForceLogout?: boolean, logoutAllSessions?: boolean) => ({
    isForceLogout,
    logoutAllSessions,
  }),
  logoutAllSessions: () => undefined,
  logoutSuccess: () => undefined,
  logoutFailure: () => undefined,

  socialUserRequest: (fields: {
    socialNWKey: string;
    token: string;
    email?: string;
    userUid?: string;
  }) => fields,
  socialUserSuccess: (socialUser: SocialUser | null) => ({socialUser}),
  socialUserFailure: () => undefined,
  clearSocialUser: () => undefined,
  socialNWLoginRequest: (fields: {
    sourceId: number;
    user: SocialUser | null;
    onSuccess?: () => void;
    onFailure?: () => void;
    onSuccessLogin?: () => void;
  }) => fields,
  socialNWLoginSuccess: () => undefined,
  socialNWLoginFailure: (errors: UserErrors) => ({errors}),

  validateSignUpFormRequest: (user: SignUpForm) => ({user}),
  validateSignUpFormSuccess: () => undefined,
  validateSignUpFormFailure: (errors: UserErrors) => ({errors}),
  signUpValidatedRequest: (user: SignUpForm, captcha?: Captcha) => ({user, captcha}),
  signUpRequest: (user: SignUpForm) => ({user}),
  signUpSuccess: (data: UserRecord) => ({data}),
  signUpFailure: (errors: UserErrors) => ({errors}),
  clearSignUpForm: () => undefined,
  clearSignUpFormError: (field: string) => ({field}),
  getAgreementsRequest: () => undefined,
  getAgreementsSuccess: (data: Agreement[]) => ({data}),
  clearAgreements: () => undefined,

  passwordResetRequest: (fields: {
    entity: string;
    captcha?: Captcha;
    onSuccess?: () => void;
    onFailure?: () => void;
  }) => fields,
  passwordResetSuccess: () => undefined,
  passwordResetFailure: (errors: UserErrors) => ({errors}),
  setResetPasswordRequest: (fields: {
    password: string;
    passwordConfirm: string;
    link: string;
    onSuccess?: () => void;
    isFirstRequest?: boolean;
  }) => fields,
  setResetPasswordSuccess: () => undefined,
  setResetPasswordFailure: (errors: UserErrors, isFirstRequest?: boolean) => ({
    errors,
    isFirstRequest,
  }),
  passwordChangeRequest: (fields: {
    userId: number;
    oldPassword: string;
    newPassword: string;
    newPasswordConfirm: string;
    onSuccess?: () => void;
  }) => fields,
  passwordChangeSuccess: (data: UserRecord) => ({data}),
  passwordChangeFailure: (errors: UserErrors) => ({errors}),
  passwordErrorsClear: () => undefined,
  userErrorsClear: (errors?: string[]) => ({errors}),

  profileDataRequest: (withoutClear?: boolean) => ({withoutClear}),
  profileDataSuccess: (data: ProfileBlock[]) => ({data}),
  profileDataFailure: (error?: unknown) => ({error}),
  updateProfileData: (fields: {
    screen: string;
    countChange: number;
    feedback?: string;
    isClear?: boolean;
    feedbackCount?: number;
  }) => fields,
  changeUserRequest: (data: Partial<UserRecord>, photoUri?: string) => ({data, photoUri}),
  changeUserSuccess: (data: Partial<UserRecord>) => ({data}),
  changeUserFailure: (errors: UserErrors) => ({errors}),
  deleteProfilePhotoRequest: () => undefined,
  deleteProfilePhotoSuccess: () => undefined,
  deleteProfilePhotoFailure: (errors: UserErrors) => ({errors}),
  setIsMatureRequest: (userId: number, immature?: boolean) => ({userId, immature}),
  removeUserRequest: (comment: string) => ({comment}),
  removeUserSuccess: () => undefined,
  removeUserFailure: (errors: UserErrors) => ({errors}),
  clearErrorsRemoveUser: () => undefined,
  sendIssueReportRequest: (issue: IssueReport) => ({issue}),
  sendIssueReportSuccess: () => undefined,
  sendIssueReportFailure: (errors: UserErrors) => ({errors}),
  clearIssueReportErrors: () => undefined,

  requestUserAdditionalPhones: () => undefined,
  requestUserAdditionalPhonesSuccess: (data: UserPhone[]) => ({data}),
  requestUserAdditionalPhonesFailed: (errors: UserErrors) => ({errors}),
  requestDeleteUserAdditionalPhone: (phoneId: number) => ({phoneId}),
  requestDeleteUserAdditionalPhoneSuccess: (phoneId: number) => ({phoneId}),
  requestDeleteUserAdditionalPhoneFailed: (errors: UserErrors) => ({errors}),
  changeAdditionalPhonesRequest: (phones: UserPhone[], onSuccess?: () => void) => ({
    phones,
    onSuccess,
  }),
  changeAdditionalPhonesSuccess: (phones: UserPhone[]) => ({phones}),
  changeAdditionalPhonesFailure: (errors: UserErrors) => ({errors}),

  getCounterpartiesListRequest: () => undefined,
  getCounterpartiesListSuccess: (data: CounterpartyList) => ({data}),
  addCounterpartyRequest: (fields: {inn: string; name: string; onSuccess?: () => void}) => fields,
  addCounterpartyFailure: (errors: UserErrors) => ({errors}),
  deleteCounterpartyErrors: () => undefined,
  deleteCounterpartyRequest: (id: number, name?: string) => ({id, name}),
  deleteCounterpartySuccess: (id: number) => ({id}),
  setUserActiveCounterparty: (id: number) => ({id}),
  getActiveCounterpartyRequest: () => undefined,
  getActiveCounterpartySuccess: (
    counterparty: Counterparty | undefined,
    data: CounterpartyList,
  ) => ({counterparty, data}),
  getCounterPartyRequest: () => undefined,
  getCounterPartySuccess: (data: Counterparty[]) => ({data}),
  clearCounterParty: () => undefined,

  getBonusBalanceRequest: () => undefined,
  getBonusBalanceSuccess: (data: number | null) => ({data}),
  getPersonalDiscountsRequest: () => undefined,
  getPersonalDiscountsSuccess: (data: Record<string, unknown>[]) => ({data}),
  getPersonalDiscountsFailure: () => undefined,
  getPromoCodesRequest: (page?: number) => ({page}),
  getPromoCodesSuccess: (data: PromoCodesPage) => ({data}),
  getPromoCodesFailure: () => undefined,
  clearPromoAndDiscounts: () => undefined,
  sberCreditLimitRequest: (token: string) => ({token}),
  sberCreditLimitSuccess: (data: UserState['sberCreditLimit']) => ({data}),
  sberCreditLimitFailure: () => undefined,

  setColorMode: (mode?: ColorScheme | null, isSystem?: boolean) => ({mode, isSystem}),
  setListType: (listType: ListType) => ({listType}),
  setCityId: (cityId: number | null) => ({cityId}),
  setIvuUid: (ivuUid: string) => ({ivuUid}),
  pushPermissionSuccess: (hasPushPermission: boolean) => ({hasPushPermission}),
  setIsAppReviewShown: (isAppReviewShown: boolean) => ({isAppReviewShown}),
  disableResetOrder: () => undefined,
  setSearchHistory: (history: SearchHistoryEntry) => ({history}),
  clearSearchHistory: (index?: number) => ({index}),
  currencyListRequest: () => undefined,
  currencyListSuccess: (data: CurrencyRecord[]) => ({data}),
  currencyListFailure: (errors?: unknown) => ({errors}),
  clearCurrencyList: () => undefined,
  setCurrency: (currency: CurrencyRecord) => ({currency}),
  setCurrencySuccess: (currency?: CurrencyRecord | null) => ({currency}),
});

const {privatePerson} = Constants.personTypes;

const started = (state: UserState): UserState => ({...state, fetching: true, errors: null});
const succeeded = (state: UserState): UserState => ({...state, fetching: false, errors: null});
const failed = (state: UserState, {errors}: {errors: UserErrors}): UserState => ({
  ...state,
  fetching: false,
  errors,
});
const withoutErrors = (state: UserState): UserState => ({...state, errors: null});

const withPersonType = (user: UserRecord): UserRecord => ({person_type: privatePerson.id, ...user});

/** Only a signed-in user has a record: a late answer must not make one. */
const changeUser = (state: UserState, data: Partial<UserRecord>): UserState =>
  state.user ? {...state, user: {...state.user, ...data}} : state;

/** What belongs to the device rather than to the user outlives a sign-out. */
const signOut = (
  state: UserState,
  kept: Pick<UserState, 'currency' | 'errors'> | undefined = undefined,
): UserState => ({
  ...state,
  ...INITIAL_STATE,
  searchHistory: state.searchHistory,
  currencyList: state.currencyList,
  cityId: state.cityId,
  ivuUid: state.ivuUid,
  listType: state.listType,
  // The next user of the device must not see these either.
  counterParty: undefined,
  promoCodesList: undefined,
  sberCreditLimit: undefined,
  ...kept,
});

const clearErrors = (state: UserState, fields: string[] = []): UserState => ({
  ...state,
  errors: Object.fromEntries(
    Object.entries(state.errors ?? {}).filter(([field]) => !fields.includes(field)),
  ),
});

/** "99+" stays as it is: nobody knows the number behind it. */
const isCapped = (count?: ProfileCounter) => String(count).includes('+');
const addToCounter = (count: ProfileCounter = 0, change: number) =>
  isCapped(count) ? count : Number(count) + change;

const updateProfileItem = (
  {count, ...item}: ProfileItem,
  {countChange, feedback, isClear, feedbackCount}: ReturnType<typeof userActions.updateProfileData>,
): ProfileItem => ({
  ...item,
  ...(!isClear &&
    (count !== undefined || countChange > 0) && {count: String(addToCounter(count, countChange))}),
  ...(feedback && {
    values: {
      ...item.values,
      [feedback]: addToCounter(item.values?.[feedback], feedbackCount || countChange),
    },
  }),
});

export const reducer = createReducer<UserState, ActionsOf<typeof userActions>>(INITIAL_STATE, {
  LOGIN_DATA_REQUEST: state => ({...state, fetchingLoginData: true}),
  LOGIN_DATA_SUCCESS: (state, {data}) => ({...state, loginData: data, fetchingLoginData: false}),
  LOGIN_DATA_FAILURE: state => ({...state, fetchingLoginData: false}),
  CLEAR_LOGIN_DATA: state => ({...state, loginData: null}),
  ADD_VALUE_TO_LOGIN_FORM: (state, {value, key}) => ({
    ...state,
    loginForm: {...state.loginForm, [key]: value},
  }),
  CLEAR_LOGIN_FORM: state => ({...state, loginForm: {}}),
  CLEAR_LOGIN_FORM_ERROR: withoutErrors,
  LOGIN_REQUEST: state => ({...state, fetching: true}),
  LOGIN_FAILURE: failed,
  USER_REQUEST: state => ({...state, fetching: true, fetchingLogout: false}),
  USER_SUCCESS: (state, {user, withoutRemoveErrors}) => ({
    ...state,
    fetching: false,
    errors: withoutRemoveErrors ? state.errors : null,
    user: withPersonType(user),
  }),
  USER_FAILURE: state => ({...state, fetching: false, fetchingLogout: false}),
  UPDATE_USER_DATA: (state, {data}) => changeUser(state, data),
  LOGOUT: state => ({...state, fetchingLogout: true}),
  LOGOUT_SUCCESS: state => signOut(state),
  LOGOUT_FAILURE: state => signOut(state, {currency: state.currency, errors: state.errors}),

  SOCIAL_USER_REQUEST: state => ({...state, fetching: true}),
  SOCIAL_USER_SUCCESS: (state, {socialUser}) => ({...succeeded(state), socialUser}),
  SOCIAL_USER_FAILURE: state => ({...state, fetching: false, socialUser: null}),
  CLEAR_SOCIAL_USER: state => ({...state, socialUser: null}),
  SOCIAL_NW_LOGIN_REQUEST: (state, {user}) => ({...state, fetching: true, socialUser: user}),
  SOCIAL_NW_LOGIN_SUCCESS: succeeded,
  SOCIAL_NW_LOGIN_FAILURE: (state, {errors}) => ({...state, fetching: false, user: null, errors}),

  VALIDATE_SIGN_UP_FORM_REQUEST: state => ({...state, fetching: true}),
  VALIDATE_SIGN_UP_FORM_SUCCESS: succeeded,
  VALIDATE_SIGN_UP_FORM_FAILURE: failed,
  SIGN_UP_VALIDATED_REQUEST: started,
  SIGN_UP_REQUEST: started,
  SIGN_UP_SUCCESS: (state, {data}) => ({...succeeded(state), user: withPersonType(data)}),
  SIGN_UP_FAILURE: failed,
  CLEAR_SIGN_UP_FORM: succeeded,
  CLEAR_SIGN_UP_FORM_ERROR: (state, {field}) => clearErrors(state, [field]),
  GET_AGREEMENTS_SUCCESS: (state, {data}) => ({...state, agreements: data}),
  CLEAR_AGREEMENTS: state => ({...state, agreements: []}),

  PASSWORD_RESET_REQUEST: started,
  PASSWORD_RESET_SUCCESS: succeeded,
  PASSWORD_RESET_FAILURE: failed,
  SET_RESET_PASSWORD_REQUEST: started,
  SET_RESET_PASSWORD_SUCCESS: succeeded,
  // The first request only asks whether the link is still good.
  SET_RESET_PASSWORD_FAILURE: (state, {errors, isFirstRequest}) =>
    failed(state, {
      errors: isFirstRequest && !(errors !== true && errors?.token) ? null : errors,
    }),
  PASSWORD_CHANGE_REQUEST: state => ({...state, fetching: true, passwordErrors: null}),
  PASSWORD_CHANGE_SUCCESS: (state, {data}) => ({
    ...state,
    fetching: false,
    user: state.user && data,
  }),
  PASSWORD_CHANGE_FAILURE: (state, {errors}) => ({
    ...state,
    fetching: false,
    passwordErrors: errors,
  }),
  PASSWORD_ERRORS_CLEAR: state => ({...state, passwordErrors: null}),
  USER_ERRORS_CLEAR: (state, {errors}) => clearErrors(state, errors),

  PROFILE_DATA_REQUEST: (state, {withoutClear}) => ({
    ...state,
    fetchingProfileData: true,
    profileData: withoutClear ? state.profileData : [],
  }),
  PROFILE_DATA_SUCCESS: (state, {data}) => ({
    ...state,
    fetchingProfileData: false,
    profileData: data,
    profileError: null,
  }),
  PROFILE_DATA_FAILURE: state => ({...state, fetchingProfileData: false, profileError: true}),
  UPDATE_PROFILE_DATA: (state, action) => ({
    ...state,
    profileData: state.profileData.map(block =>
      block.component === 'RowBlock'
        ? {
            ...block,
            items: block.items?.map(item =>
              item.screen === action.screen ? updateProfileItem(item, action) : item,
            ),
          }
        : block,
    ),
  }),
  CHANGE_USER_REQUEST: started,
  CHANGE_USER_SUCCESS: (state, {data}) => changeUser(succeeded(state), data),
  CHANGE_USER_FAILURE: failed,
  DELETE_PROFILE_PHOTO_REQUEST: started,
  DELETE_PROFILE_PHOTO_SUCCESS: state => changeUser(succeeded(state), {photo_url: ''}),
  DELETE_PROFILE_PHOTO_FAILURE: failed,
  SET_IS_MATURE_REQUEST: (state, {immature}) => changeUser(state, {is_mature: immature ? 0 : 1}),
  REMOVE_USER_REQUEST: state => ({...state, fetchingRemoveUser: true, errorsRemoveUser: null}),
  REMOVE_USER_SUCCESS: state => ({...state, fetchingRemoveUser: false, errorsRemoveUser: null}),
  REMOVE_USER_FAILURE: (state, {errors}) => ({
    ...state,
    fetchingRemoveUser: false,
    errorsRemoveUser: errors,
  }),
  CLEAR_ERRORS_REMOVE_USER: state => ({...state, errorsRemoveUser: null}),
  SEND_ISSUE_REPORT_REQUEST: state => ({...state, issueScreenFetching: true}),
  SEND_ISSUE_REPORT_SUCCESS: state => ({...state, issueScreenFetching: false, errors: null}),
  SEND_ISSUE_REPORT_FAILURE: (state, {errors}) => ({...state, issueScreenFetching: false, errors}),
  CLEAR_ISSUE_REPORT_ERRORS: withoutErrors,

  REQUEST_USER_ADDITIONAL_PHONES: state => ({...state, fetching: true}),
  REQUEST_USER_ADDITIONAL_PHONES_SUCCESS: (state, {data}) =>
    changeUser(succeeded(state), {additionalPhones: data}),
  REQUEST_USER_ADDITIONAL_PHONES_FAILED: failed,
  REQUEST_DELETE_USER_ADDITIONAL_PHONE_SUCCESS: (state, {phoneId}) =>
    changeUser(succeeded(state), {
      additionalPhones: state.user?.additionalPhones?.filter(({id}) => id !== phoneId),
    }),
  REQUEST_DELETE_USER_ADDITIONAL_PHONE_FAILED: failed,
  CHANGE_ADDITIONAL_PHONES_REQUEST: state => ({
    ...state,
    fetching: true,
    additionalPhonesErrors: null,
  }),
  CHANGE_ADDITIONAL_PHONES_SUCCESS: (state, {phones}) =>
    changeUser({...state, fetching: false}, {additionalPhones: phones}),
  CHANGE_ADDITIONAL_PHONES_FAILURE: (state, {errors}) => ({
    ...state,
    fetching: false,
    additionalPhonesErrors: errors,
  }),

  GET_COUNTERPARTIES_LIST_SUCCESS: (state, {data}) => ({...state, counterpartiesList: data}),
  ADD_COUNTERPARTY_REQUEST: state => ({...state, addCounterpartyErrors: null}),
  ADD_COUNTERPARTY_FAILURE: (state, {errors}) => ({...state, addCounterpartyErrors: errors}),
  DELETE_COUNTERPARTY_ERRORS: state => ({...state, addCounterpartyErrors: null}),
  DELETE_COUNTERPARTY_SUCCESS: (state, {id}) => ({
    ...state,
    counterpartiesList: {
      ...state.counterpartiesList,
      items: (state.counterpartiesList?.items ?? []).filter(item => item.id !== id),
    },
  }),
  GET_ACTIVE_COUNTERPARTY_SUCCESS: (state, {counterparty, data}) => ({
    ...state,
    activeCounterparty: counterparty,
    allCounterpartiesList: data,
  }),
  GET_COUNTER_PARTY_SUCCESS: (state, {data}) => ({...state, counterParty: data}),
  CLEAR_COUNTER_PARTY: state => ({...state, counterParty: []}),

  GET_BONUS_BALANCE_SUCCESS: (state, {data}) => ({...state, bonus: data}),
  GET_PERSONAL_DISCOUNTS_REQUEST: state => ({...state, fetchingDiscounts: true}),
  GET_PERSONAL_DISCOUNTS_SUCCESS: (state, {data}) => ({
    ...state,
    personalDiscountList: data,
    fetchingDiscounts: false,
  }),
  GET_PERSONAL_DISCOUNTS_FAILURE: state => ({
    ...state,
    personalDiscountList: null,
    fetchingDiscounts: false,
  }),
  GET_PROMO_CODES_REQUEST: state => ({...state, fetchingPromoCodes: true}),
  GET_PROMO_CODES_SUCCESS: (state, {data: {items = [], meta}}) => ({
    ...state,
    fetchingPromoCodes: false,
    promoCodesList: {
      items:
        (meta?.currentPage ?? 0) > 1 ? [...(state.promoCodesList?.items ?? []), ...items] : items,
      meta,
    },
  }),
  GET_PROMO_CODES_FAILURE: state => ({...state, fetchingPromoCodes: false}),
  CLEAR_PROMO_AND_DISCOUNTS: state => ({
    ...state,
    promoCodesList: null,
    personalDiscountList: null,
  }),
  SBER_CREDIT_LIMIT_REQUEST: state => ({...state, sberCreditLimitFetching: true}),
  SBER_CREDIT_LIMIT_SUCCESS: (state, {data}) => ({
    ...state,
    sberCreditLimitFetching: false,
    sberCreditLimit: data,
  }),
  SBER_CREDIT_LIMIT_FAILURE: state => ({...state, sberCreditLimitFetching: false}),

  SET_COLOR_MODE: (state, {mode}) => ({...state, mode}),
  SET_LIST_TYPE: (state, {listType}) => ({...state, listType}),
  SET_CITY_ID: (state, {cityId}) => ({...state, cityId}),
  SET_IVU_UID: (state, {ivuUid}) => ({...state, ivuUid}),
  PUSH_PERMISSION_SUCCESS: (state, {hasPushPermission}) => ({...state, hasPushPermission}),
  SET_IS_APP_REVIEW_SHOWN: (state, {isAppReviewShown}) => ({...state, isAppReviewShown}),
  DISABLE_RESET_ORDER: state => ({...state, shouldResetOrder: false}),
  SET_SEARCH_HISTORY: (state, {history}) => ({
    ...state,
    searchHistory: [
      history,
      ...state.searchHistory.filter(entry =>
        history.type === 'item'
          ? !('id' in entry && entry.id === history.id)
          : !isEqual(entry, history),
      ),
    ].slice(0, SEARCH_HISTORY_LENGTH),
  }),
  CLEAR_SEARCH_HISTORY: (state, {index}) => ({
    ...state,
    searchHistory: index == null ? [] : state.searchHistory.toSpliced(index, 1),
  }),
  CURRENCY_LIST_REQUEST: state => ({...state, fetching: true}),
  CURRENCY_LIST_SUCCESS: (state, {data}) => ({
    ...state,
    fetching: false,
    profileError: null,
    currencyList: data,
  }),
  CURRENCY_LIST_FAILURE: state => ({...state, fetching: false, profileError: true}),
  CLEAR_CURRENCY_LIST: state => ({...state, currencyList: null}),
  SET_CURRENCY_SUCCESS: (state, {currency}) => ({
    ...state,
    currency: currency || Constants.currencyRUB,
  }),
});

export const getStateUser = ({user}: RootState) => user;
/** The signed-in user; null for a guest. */
export const selectUser = ({user}: RootState) => user.user;
export const selectUserID = ({user}: RootState) => user.user?.id;
export const ivuUidSelector = ({user}: RootState) => user.ivuUid;
export const getCityId = ({user}: RootState) => user.cityId;
export const selectListType = ({user}: RootState) => user.listType ?? 'cards';
export const selectCurrencyName = ({user}: RootState) => user.currency.name;
export const selectCurrencyGrapheme = ({user}: RootState) => user.currency.grapheme;
export const selectIsSocialUser = ({user}: RootState) => user.socialUser !== null;
export const selectSberbankAuthorize = ({user}: RootState) => user.socialUser?.type === 'sber';
export const selectorSberToken = ({user}: RootState) => user.user?.sberbank_auth?.token ?? '';
export const selectIsUserMobileDeveloper = ({user}: RootState) =>
  user.user?.is_mobile_developer ?? false;
export const selectUserIsAdult = ({user, stuff}: RootState) =>
  user.user ? !!user.user.is_mature : stuff.isUnauthorizedMature;
export const selectShouldResetOrder = ({user}: RootState) => user.shouldResetOrder;
export const selectActiveCounterparty = ({user}: RootState) => user.activeCounterparty;
export const pushPermissionSelector = ({user}: RootState) =>
  user.hasPushPermission === undefined ? false : user.hasPushPermission;
export const isFetching = ({user}: RootState) =>
  user.fetching || user.fetchingLogout || user.fetchingProfileData;

const selectProfileData = ({user}: RootState) => user.profileData;

/** Whether an order of the profile page waits for its payment. */
export const selectOrdersForPayment = createSelector(
  selectProfileData,
  blocks =>
    blocks
      .find(({component}) => component === 'ActualOrderList')
      ?.items?.some(order => order.need_pay === true) ?? false,
);

const createCounterSelector = (
  screen: string,
  counterOf: (item: ProfileItem) => ProfileCounter | undefined,
) =>
  createSelector(selectProfileData, blocks => {
    const row = blocks
      .filter(({component}) => component === 'RowBlock')
      .flatMap(({items = []}) => items)
      .find(item => item.screen === screen);
    return (row && counterOf(row)) ?? 0;
  });

const {reviewAndQuestions, waitingList} = Constants.profileDataComponent;
export const selectUserReviewCounter = createCounterSelector(
  reviewAndQuestions,
  ({values}) => values?.value_reviews,
);
export const selectUserQuestionCounter = createCounterSelector(
  reviewAndQuestions,
  ({values}) => values?.value_questions,
);
export const selectWaitingListCounter = createCounterSelector(waitingList, ({count}) => count);

/** The token that the login form carries in its button. */
export const getLoginToken = (blocks?: BlockRecord[] | null): string => {
  const button = blocks?.find(
    ({component, props}) => component === 'Button' && props?.id === 'login',
  );
  const handlerProps = button?.props?.handlerProps as Record<string, string> | undefined;
  return handlerProps?.['CSRF-token'] ?? '';
};
export const selectCSRFToken = createSelector(({user}: RootState) => user.loginData, getLoginToken);

const selectAllCounterparties = ({user}: RootState) => user.allCounterpartiesList?.items;

/** The active counterparty stands first. */
export const selectCounterpartiesList = createSelector(
  selectAllCounterparties,
  (_state: RootState, activeId?: number) => activeId,
  (items = [], activeId) => [
    ...items.filter(({id}) => id === activeId),
    ...items.filter(({id}) => id !== activeId),
  ],
);
export const selectHasLegalEntity = createSelector(selectAllCounterparties, (items = []) =>
  items.some(({type}) => type !== 'individual'),
);
export const selectIsPrivatePerson = ({user: {user, activeCounterparty}}: RootState) => {
  if (user?.isWholesalePricePriority) {
    return false;
  }
  return activeCounterparty
    ? activeCounterparty.type === 'individual'
    : user?.person_type === privatePerson.id;
};
