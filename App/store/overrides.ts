import {Constants} from 'App/config/Constants';
import {developerActions} from './developer';
import type {RootState} from './rootReducer';
import {settingsActions} from './settings';

/**
 * Whether a developer has set a cookie. The app itself sets `is_mature` to tell the site that a
 * guest is an adult, which is no override.
 */
const selectHasDeveloperCookie = ({developer}: RootState) =>
  developer.isCookieChangeEnabled && !developer.cookie.startsWith('is_mature=');

/** Whether a developer has changed the server or the contents of requests. */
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
    selectHasDeveloperCookie(state)
  );
};

export const getResetActions = (state: RootState) => {
  const {settings, developer} = state;
  return [
    ...(selectHasDeveloperCookie(state)
      ? [developerActions.setCookie(false, developer.cookie)]
      : []),
    settingsActions.setTestServer(Constants.domainName, Constants.serviceList),
    settingsActions.setGetParameter(false, settings.getParameter),
    settingsActions.setNewHeader(false, settings.header),
    settingsActions.setVersion(false, settings.version),
    settingsActions.setABSegment({enabled: false, value: null}),
    developerActions.changeUserIp(false, developer.userIp),
    developerActions.setUserAgent(false, ''),
  ];
};
