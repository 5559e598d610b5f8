/*
 * Stores the user's display and device choices, mostly by copying the action's value into the
 * field of the same name. Maturity is the exception: it belongs to the user record and goes
 * through `changeUser`.
 */
import type {CurrencyRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {createActions} from 'App/store/actions';
import type {ColorScheme} from 'App/store/settings';
import {changeUser, type ListType, type UserHandlers} from './state';

export const preferenceActions = createActions({
  setIsMatureRequest: (userId: number, immature?: boolean) => ({userId, immature}),
  // Only `mode` reaches the state. `isSystem` is ignored by the handler below.
  setColorMode: (mode?: ColorScheme | null, isSystem?: boolean) => ({mode, isSystem}),
  setListType: (listType: ListType) => ({listType}),
  setCityId: (cityId: number | null) => ({cityId}),
  setIvuUid: (ivuUid: string) => ({ivuUid}),
  pushPermissionSuccess: (hasPushPermission: boolean) => ({hasPushPermission}),
  setIsAppReviewShown: (isAppReviewShown: boolean) => ({isAppReviewShown}),
  // Has no handler here, so the old currency stays until `setCurrencySuccess`.
  setCurrency: (currency: CurrencyRecord) => ({currency}),
  setCurrencySuccess: (currency?: CurrencyRecord | null) => ({currency}),
});

export const preferenceHandlers: UserHandlers<typeof preferenceActions> = {
  // The flag is stored as a number: 0 if `immature` is true, otherwise 1.
  SET_IS_MATURE_REQUEST: (state, {immature}) => changeUser(state, {is_mature: immature ? 0 : 1}),
  SET_COLOR_MODE: (state, {mode}) => ({...state, mode}),
  SET_LIST_TYPE: (state, {listType}) => ({...state, listType}),
  SET_CITY_ID: (state, {cityId}) => ({...state, cityId}),
  SET_IVU_UID: (state, {ivuUid}) => ({...state, ivuUid}),
  PUSH_PERMISSION_SUCCESS: (state, {hasPushPermission}) => ({...state, hasPushPermission}),
  SET_IS_APP_REVIEW_SHOWN: (state, {isAppReviewShown}) => ({...state, isAppReviewShown}),
  // Null and undefined both fall back to roubles, so selectors can read the currency's name
  // without a check.
  SET_CURRENCY_SUCCESS: (state, {currency}) => ({
    ...state,
    currency: currency || Constants.currencyRUB,
  }),
};
