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

/** Who is signed in; the slice's other subjects have a file each in `user/`. */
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
        /** The app asks at its start, before the buyer has opened anything. */
        isStart?: boolean;
      } = {},
    ) => fields,
    userSuccess: (user: UserRecord) => ({user}),
    userFailure: () => undefined,
    guestSignedIn: () => undefined,
    /** The server knows the session as another user's than the app does. */
    userReplaced: (user: UserRecord, isStart?: boolean) => ({user, isStart}),
    updateUserData: (data: Partial<UserRecord>) => ({data}),
    /** Ends the session on this device. With `ended` the session is over already. */
    logout: (ended?: 'lost' | 'everywhere') => ({ended}),
    logoutAllSessions: () => undefined,
    logoutSuccess: () => undefined,
    /** The user has left without the server confirming it. `userId`: he didn't ask to leave, so he may be back. */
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
    /** `onSuccess` tells whether the provider's user has an account here. */
    socialNWLoginRequest: (
      fields: {sourceId: number; user: SocialUser | null} & FormCallbacks<{hasAccount: boolean}>,
    ) => fields,
    /** The site has signed somebody in on a web page: the app goes on in that session. */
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

/** What belongs to the device rather than to the user. */
const KEPT: (keyof UserState)[] = [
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
  ...resetOnSignOut(INITIAL_STATE, KEPT, ['currency', 'buyerChanges']),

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
/** The signed-in user; null for a guest. */
export const selectUser = ({user}: RootState) => user.user;
export const selectUserID = ({user}: RootState) => user.user?.id;
/** Who buys, and on which day: prices differ by user and by the company that he buys for, and hold for a day. */
export const selectBuyerKeyParts = createSelector(
  [selectUserID, ({user}: RootState) => user.buyerChanges, selectDay],
  (userId, buyerChanges, day) => ({userId, buyerChanges, day}),
);
export const ivuUidSelector = ({user}: RootState) => user.ivuUid;
export const getCityId = ({user}: RootState) => user.cityId;
export const selectListType = ({user}: RootState) => user.listType ?? 'cards';
export const selectCurrencyName = ({user}: RootState) => user.currency.name;
/** The joint purchase that the user organises. */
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
export const selectIsPrivatePerson = ({user: {user, activeCounterparty}}: RootState) => {
  if (user?.isWholesalePricePriority) {
    return false;
  }
  return activeCounterparty
    ? activeCounterparty.type === 'individual'
    : user?.person_type === privatePerson.id;
};
