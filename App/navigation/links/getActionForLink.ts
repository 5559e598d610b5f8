import {Constants} from 'App/config/Constants';
import type {Params} from 'App/navigation/navigationHandle';
import {StackActions} from '@react-navigation/native';

const toAbsolute = (url: string) => {
  if (url.startsWith('http')) {
    return url;
  }
  const path = url.startsWith('/') ? url : `/${url}`;
  return `${Constants.domainName}${path}${url.includes('?') ? '&' : '?'}is_content_only=1`;
};

/** Shows a link in the web view: the way for links that have no screen of their own. */
export const getActionForLink = (
  url: string,
  {screenParams}: {screenParams?: Params} = {},
  extraParams: Params = {},
) => {
  const page = {method: 'GET', pageType: 'web_view'};
  const [beforeSite = ''] = url.split(`${Constants.baseName}/`);
  if (beforeSite.includes('backend')) {
    return StackActions.push('ContentScreens', {
      screen: 'Info',
      params: {url, ...page, ...screenParams, ...extraParams},
    });
  }
  const address = toAbsolute(url);
  return StackActions.push('ContentScreens', {
    screen: 'Info',
    params: {url: address, ...page, referer: address},
  });
};
