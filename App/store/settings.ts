import type {ServerEntry, ServiceEndpoint} from 'App/api/records/app';
import {Constants} from 'App/config/Constants';
import {isOwnUrl} from 'App/helpers/navigation/links';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';

export type ColorScheme = 'dark' | 'light';

/** Technical settings that survive a restart. Most of them are only for developers. */
type SettingsState = {
  serverUrl: string;
  /** Other services that belong to `serverUrl`. */
  serviceList: readonly ServiceEndpoint[];
  servers: readonly ServerEntry[];
  /** Query parameter that is added to requests, in the form "key=value". */
  getParameter: string;
  isGetParameterChangeEnabled: boolean;
  /** Header that is added to requests, in the form "name=value". */
  header: string;
  isHeaderChangeEnabled: boolean;
  /** App version that is sent instead of the installed one. */
  version: string;
  isVersionEnabled: boolean;
  /** `enabled` is true if a developer has selected the segment, and false if the server has. */
  abSegment: {enabled: boolean; value?: string | null};
  totalMemory: number;
  /** Null follows the colour scheme of the device. */
  customColorScheme: ColorScheme | null;
  showSplashVpn?: boolean;
  splashType?: string;
  /** App version of the last run. */
  appVersion: string | null;
};

export const INITIAL_STATE: SettingsState = {
  serverUrl: Constants.domainName,
  serviceList: Constants.serviceList,
  servers: [
    {
      id: 1,
      name: 'Production',
      url: Constants.domainName,
      environments: [...Constants.serviceList],
    },
  ],
  getParameter: '',
  isGetParameterChangeEnabled: false,
  header: '',
  isHeaderChangeEnabled: false,
  version: '',
  isVersionEnabled: false,
  abSegment: {enabled: false, value: null},
  totalMemory: 0,
  customColorScheme: null,
  showSplashVpn: false,
  splashType: 'default',
  appVersion: null,
};

export const settingsActions = createActions({
  setTestServer: (serverUrl: string, serviceList?: readonly ServiceEndpoint[]) => ({
    serverUrl,
    serviceList,
  }),
  setRefundServiceUrl: (name: string, value: string) => ({name, value}),
  setGetParameter: (enabled: boolean, getParameter: string) => ({enabled, getParameter}),
  setNewHeader: (enabled: boolean, header: string) => ({enabled, header}),
  setVersion: (enabled: boolean, version: string) => ({enabled, version}),
  setABSegment: (fields: {enabled: boolean; value?: string | null; isStartUp?: boolean}) => fields,
  setTotalMemory: (totalMemory: number) => ({totalMemory}),
  serversRequest: () => undefined,
  serversSuccess: (data?: ServerEntry[]) => ({data}),
  serversFailure: () => undefined,
  setCustomColorScheme: (mode: ColorScheme | null) => ({mode}),
  setShowSplashVpn: (showSplashVpn?: boolean) => ({showSplashVpn}),
  setSplashType: (splashType?: string) => ({splashType}),
  setAppVersion: (appVersion: string) => ({appVersion}),
});

export const reducer = createReducer<SettingsState, ActionsOf<typeof settingsActions>>(
  INITIAL_STATE,
  {
    SET_TEST_SERVER: (state, {serverUrl, serviceList = state.serviceList}) => ({
      ...state,
      serverUrl,
      serviceList,
    }),
    SET_REFUND_SERVICE_URL: (state, {name, value}) => {
      const index = state.serviceList.findIndex(service => service.name === name);
      // Accept only the marketplace's own URLs, because the app sends bank account numbers and the
      // session's cookies to this URL.
      return index < 0 || !isOwnUrl(value)
        ? state
        : {...state, serviceList: state.serviceList.with(index, {name, base_url: value})};
    },
    SET_GET_PARAMETER: (state, {enabled, getParameter}) => ({
      ...state,
      isGetParameterChangeEnabled: enabled,
      getParameter,
    }),
    SET_NEW_HEADER: (state, {enabled, header}) => ({
      ...state,
      isHeaderChangeEnabled: enabled,
      header,
    }),
    SET_VERSION: (state, {enabled, version}) => ({...state, isVersionEnabled: enabled, version}),
    SET_AB_SEGMENT: (state, {enabled, value}) => ({...state, abSegment: {enabled, value}}),
    SET_TOTAL_MEMORY: (state, {totalMemory}) => ({...state, totalMemory}),
    // Keep the old list if the response has none, because the app looks up the selected server in
    // this list when it starts.
    SERVERS_SUCCESS: (state, {data = state.servers}) => ({...state, servers: data}),
    SERVERS_FAILURE: state => ({...state, servers: INITIAL_STATE.servers}),
    SET_CUSTOM_COLOR_SCHEME: (state, {mode}) => ({...state, customColorScheme: mode}),
    SET_SHOW_SPLASH_VPN: (state, {showSplashVpn}) => ({...state, showSplashVpn}),
    SET_SPLASH_TYPE: (state, {splashType}) => ({...state, splashType}),
    SET_APP_VERSION: (state, {appVersion}) => ({...state, appVersion}),
  },
);

export const serverUrlSelector = ({settings}: RootState) => settings.serverUrl;
export const serviceListSelector = ({settings}: RootState) => settings.serviceList;
export const serversSelector = ({settings}: RootState) => settings.servers;
export const getABSegmentSelector = ({settings}: RootState) => settings.abSegment;
export const customColorSchemeSelector = ({settings}: RootState) => settings.customColorScheme;
export const getAppVersion = ({settings}: RootState) => settings.appVersion;

const toOverride = (isEnabled: boolean, value: string) => ({isEnabled, value});
export const getParameterDataSelector = createSelector(
  ({settings}: RootState) => settings.isGetParameterChangeEnabled,
  ({settings}: RootState) => settings.getParameter,
  toOverride,
);
export const getHeaderDataSelector = createSelector(
  ({settings}: RootState) => settings.isHeaderChangeEnabled,
  ({settings}: RootState) => settings.header,
  toOverride,
);
export const getVersionSelector = createSelector(
  ({settings}: RootState) => settings.isVersionEnabled,
  ({settings}: RootState) => settings.version,
  toOverride,
);
