import {Constants} from 'App/config/Constants';
import {developerActions} from './developer';
import type {RootState} from './rootReducer';
import {settingsActions} from './settings';

/** The site itself sets a cookie in this way, too. */
const selectHasOwnCookie = ({developer}: RootState) =>
  developer.isCookieChangeEnabled && !developer.cookie.startsWith('is_mature=');

/** Requests go elsewhere, or carry something else, than those of buyers. */
export const selectHasOverrides = (state: RootState) => {
  const {settings, developer} = state;
  return (
    settings.serverUrl !== Constants.domainName ||
    settings.isGetParameterChangeEnabled ||
    settings.isHeaderChangeEnabled ||
    settings.isVersionEnabled ||
    settings.abSegment.enabled ||
    developer.isUserIpChangeEnabled ||
    developer.isUserAgentChangeEnabled ||
    selectHasOwnCookie(state)
  );
};

/** What takes all of them back. */
export const getWayBack = (state: RootState) => {
  const {settings, developer} = state;
  return [
    ...(selectHasOwnCookie(state) ? [developerActions.setCookie(false, developer.cookie)] : []),
    settingsActions.setTestServer(Constants.domainName, Constants.serviceList),
    settingsActions.setGetParameter(false, settings.getParameter),
    settingsActions.setNewHeader(false, settings.header),
    settingsActions.setVersion(false, settings.version),
    settingsActions.setABSegment({enabled: false, value: null}),
    developerActions.changeUserIp(false, developer.userIp),
    developerActions.setUserAgent(false, ''),
  ];
};
