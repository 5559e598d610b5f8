import type {Captcha, SocialUser, UserRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {FormCallbacks} from './formCallbacks';
import type {RootState} from './rootReducer';
import {resetOnSignOut} from './signOut';
import {selectDay} from './stuff';
import {activeCounterpartyActions, activeCounterpartyHandlers} from './user/activeCounterparty';
import {bonusActions, bonusHandlers} from './user/bonuses';
import {passwordActions} from './user/passwords';
import {preferenceActions, preferenceHandlers} from './user/preferences';
import {profilePageActions, profilePageHandlers} from './user/profilePage';
import {sberCreditActions, sberCreditHandlers} from './user/sberCredit';
import {searchHistoryActions, searchHistoryHandlers} from './user/searchHistory';
import {signUpActions, signUpHandlers} from './user/signUp';
import {changeUser, INITIAL_STATE, setUser, type UserState} from './user/state';

export {INITIAL_STATE, type UserState};

/** The slice's other actions are in `user/`. */
const sessionActions = createActions(
  {
    getSession: () => undefined,
    getSessionSuccess: () => undefined,
    loginRequest: (
      fields: {entity: string; password: string; captcha?: Captcha} & FormCallbacks<void>,
    ) => fields,
    loginByUrl: (url: string) => ({url}),
    userRequest: (
      fields: {
        shouldUpdateCity?: boolean;
        forceUpdate?: boolean;
        shouldUpdateAllUserData?: boolean;
        withoutUpdateOrder?: boolean;
        /**
         * Set for the request at startup. No pages are open yet, so none have to close if another
         * user is signed in.
         */
        isStart?: boolean;
      } = {},
    ) => fields,
    userSuccess: (user: UserRecord) => ({user}),
    userFailure: () => undefined,
    guestSignedIn: () => undefined,
    /**
     * The session belongs to another user than the app has assumed, for example after a sign-in in
     * another browser tab.
     */
    userReplaced: (user: UserRecord, isStart?: boolean) => ({user, isStart}),
    updateUserData: (data: Partial<UserRecord>) => ({data}),
    /** Signs the user out on this device. `ended` is set if the session is already over. */
    logout: (ended?: 'lost' | 'everywhere') => ({ended}),
    logoutAllSessions: () => undefined,
    logoutSuccess: () => undefined,
    /**
     * The session was lost, the server hasn't confirmed the sign-out, or another user has signed in.
     * `userId` is set only for a lost session, so that the user gets their unfinished order back if
     * they sign in again.
     */
    sessionLost: (userId?: number) => ({userId}),

    socialUserRequest: (
      fields: {
        socialNWKey: string;
        token: string;
        email?: string;
        userUid?: string;
      } & FormCallbacks<SocialUser>,
    ) => fields,
    socialUserSuccess: (socialUser: SocialUser | null) => ({socialUser}),
    socialUserFailure: () => undefined,
    clearSocialUser: () => undefined,
    /** `hasAccount` says whether the user of the social network has an account here. */
    socialNWLoginRequest: (
      fields: {sourceId: number; user: SocialUser | null} & FormCallbacks<{hasAccount: boolean}>,
    ) => fields,
    /** Continues the session of a user who has signed in on a web page of the site. */
    webSessionRequest: (fields: {clientId: string; identity?: string} & FormCallbacks<void>) =>
      fields,
    disableResetOrder: () => undefined,
  },
  {sessionLost: 'LOGOUT_FAILURE'},
);

export const userActions = {
  ...sessionActions,
  ...signUpActions,
  ...passwordActions,
  ...profilePageActions,
  ...activeCounterpartyActions,
  ...bonusActions,
  ...preferenceActions,
  ...sberCreditActions,
  ...searchHistoryActions,
};

const {privatePerson} = Constants.personTypes;

/** State that belongs to the device. It survives a sign-out. */
const KEPT_AFTER_SIGN_OUT: (keyof UserState)[] = [
  'searchHistory',
  'cityId',
  'ivuUid',
  'listType',
  'mode',
  'agreements',
];

export const reducer = createReducer<UserState, ActionsOf<typeof userActions>>(INITIAL_STATE, {
  USER_REQUEST: state => ({...state, fetching: true, fetchingLogout: false}),
  USER_SUCCESS: (state, {user}) => ({...setUser(state, user), fetching: false}),
  USER_FAILURE: state => ({...state, fetching: false, fetchingLogout: false}),
  UPDATE_USER_DATA: (state, {data}) => changeUser(state, data),
  LOGOUT: state => ({...state, fetchingLogout: true}),
  ...resetOnSignOut(INITIAL_STATE, KEPT_AFTER_SIGN_OUT, ['currency', 'buyerChanges']),

  SOCIAL_USER_SUCCESS: (state, {socialUser}) => ({...state, socialUser}),
  SOCIAL_USER_FAILURE: state => ({...state, socialUser: null}),
  CLEAR_SOCIAL_USER: state => ({...state, socialUser: null}),
  SOCIAL_NW_LOGIN_REQUEST: (state, {user}) => ({...state, socialUser: user}),
  DISABLE_RESET_ORDER: state => ({...state, shouldResetOrder: false}),

  ...signUpHandlers,
  ...profilePageHandlers,
  ...activeCounterpartyHandlers,
  ...bonusHandlers,
  ...preferenceHandlers,
  ...sberCreditHandlers,
  ...searchHistoryHandlers,
});

export const getStateUser = ({user}: RootState) => user;
/** Signed-in user. Null for a guest. */
export const selectUser = ({user}: RootState) => user.user;
export const selectUserID = ({user}: RootState) => user.user?.id;
/**
 * Parts of a query key for prices, which depend on the user, the company that they buy for, and the
 * day.
 */
export const selectBuyerKeyParts = createSelector(
  [selectUserID, ({user}: RootState) => user.buyerChanges, selectDay],
  (userId, buyerChanges, day) => ({userId, buyerChanges, day}),
);
export const ivuUidSelector = ({user}: RootState) => user.ivuUid;
export const getCityId = ({user}: RootState) => user.cityId;
export const selectListType = ({user}: RootState) => user.listType ?? 'cards';
export const selectCurrencyName = ({user}: RootState) => user.currency.name;
/** Id of the joint purchase that the user organises. */
export const selectPurchaseId = ({user}: RootState) => user.user?.active_jp_purchase?.id;
export const selectCurrencyGrapheme = ({user}: RootState) => user.currency.grapheme;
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
/**
 * Whether the user buys as a private person and not for a company. Always false for users who see
 * wholesale prices first.
 */
export const selectIsPrivatePerson = ({user: {user, activeCounterparty}}: RootState) => {
  if (user?.isWholesalePricePriority) {
    return false;
  }
  return activeCounterparty
    ? activeCounterparty.type === 'individual'
    : user?.person_type === privatePerson.id;
};
