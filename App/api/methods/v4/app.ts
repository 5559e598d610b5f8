/*
 * Reads the login data blocks and the navigation list with two parameterless GET requests.
 */
import type {BlockRecord} from 'App/api/records/block';
import type {ListResponse} from 'App/api/records/list';
import {get} from 'App/api/request';

export const v4AppMethods = {
  getLoginData: () => get<ListResponse<BlockRecord>>('/app-login-data/'),

  getAppNavigators: () => get('/app-navigation-list/'),
};
