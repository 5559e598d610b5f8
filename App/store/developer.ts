import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';

/**
 * Developer overrides that last until the app closes. The `settings` slice contains those that
 * survive a restart.
 */
type DeveloperState = {
  baseUrl: string;
  userIp: string;
  isUserIpChangeEnabled: boolean;
  /** Whether the last change set a cookie instead of removing it. */
  isCookieChangeEnabled: boolean;
  isUserAgentChangeEnabled: boolean;
  /** In the form "name=value". */
  cookie: string;
};

export const INITIAL_STATE: DeveloperState = {
  baseUrl: '',
  userIp: '',
  isUserIpChangeEnabled: false,
  isCookieChangeEnabled: false,
  isUserAgentChangeEnabled: false,
  cookie: '',
};

export const developerActions = createActions({
  baseUrlRequest: () => undefined,
  baseUrlSuccess: (data: string) => ({data}),
  changeUserIp: (enabled: boolean, userIp: string) => ({enabled, userIp}),
  setCookie: (enabled: boolean, cookie: string) => ({enabled, cookie}),
  setUserAgent: (enabled: boolean, userAgent: string) => ({enabled, userAgent}),
});

export const reducer = createReducer<DeveloperState, ActionsOf<typeof developerActions>>(
  INITIAL_STATE,
  {
    BASE_URL_SUCCESS: (state, {data}) => ({...state, baseUrl: data}),
    CHANGE_USER_IP: (state, {enabled, userIp}) => ({
      ...state,
      isUserIpChangeEnabled: enabled,
      userIp,
    }),
    SET_COOKIE: (state, {enabled, cookie}) => ({...state, isCookieChangeEnabled: enabled, cookie}),
    SET_USER_AGENT: (state, {enabled}) => ({...state, isUserAgentChangeEnabled: enabled}),
  },
);

export const cookieParamsSelector = createSelector(
  ({developer}: RootState) => developer.isCookieChangeEnabled,
  ({developer}: RootState) => developer.cookie,
  ({developer}: RootState) => developer.baseUrl,
  (isCookieChangeEnabled, cookie, baseUrl) => ({isCookieChangeEnabled, cookie, baseUrl}),
);
