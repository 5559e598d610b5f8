import {get} from 'App/api/request';
import {Constants} from 'App/config/Constants';

/** Pages of the site that open and close the session. */
export const siteMethods = {
  logout: () => get('/logout/'),

  /** `path` is the end of a login link, from the slash after the site's name on. */
  loginByHash: (path: string) => get(path, undefined, {headers: {Host: Constants.shortDomainName}}),
};
