import {get} from 'App/api/request';
import {Constants} from 'App/config/Constants';

export const siteMethods = {
  logout: () => get('/logout/'),

  /** `path` is a login link without the domain, beginning with a slash. */
  loginByHash: (path: string) => get(path, undefined, {headers: {Host: Constants.shortDomainName}}),
};
