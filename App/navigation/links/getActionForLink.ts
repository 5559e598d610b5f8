import {Constants} from 'App/config/Constants';
import {processLink, setUrl} from 'App/helpers/navigation/links';
import type {Params} from 'App/navigation/navigationHandle';
import {StackActions} from '@react-navigation/native';

/**
 * Returns the absolute address of a link. Relative links show the page without its header and
 * footer.
 */
const toAbsolute = (url: string) => {
  const address = processLink(url);
  if (/^(http|\/\/)/.test(url)) {
    return address;
  }
  const [page = '', ...fragment] = address.split('#');
  return [setUrl(page, 'is_content_only', 1), ...fragment].join('#');
};

/**
 * Returns the action that opens a link in the web view. Used for links that the server couldn't
 * resolve. `screenParams` and `extraParams` only apply to links to the back office. `extraParams`
 * override `screenParams`.
 */
export const getActionForLink = (
  url: string,
  {screenParams}: {screenParams?: Params} = {},
  extraParams: Params = {},
) => {
  const page = {method: 'GET', pageType: 'web_view'};
  // The address of the back office contains "backend" before the name of the website.
  const [beforeSite = ''] = url.split(`${Constants.baseName}/`);
  const isBackOffice = beforeSite.includes('backend');
  if (isBackOffice) {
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
