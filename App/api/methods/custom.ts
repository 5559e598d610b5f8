import {del, get, post, put, type QueryParams} from 'App/api/request';

/** The history of a buyer with many orders takes long to load. */
const getTimeout = (url: string) => (url.includes('app-order-history/list') ? 60000 : undefined);

/** Requests to URLs that the server puts into blocks. */
export const customMethods = {
  customGetRequest: (url: string, params?: QueryParams) =>
    get('', params, {baseURL: url, timeout: getTimeout(url)}),

  customPostRequest: (url: string, body?: unknown) => post('', body, {baseURL: url}),

  customPutRequest: (url: string, body?: unknown) => put('', body, {baseURL: url}),

  customDeleteRequest: (url: string, params?: QueryParams) => del('', params, {baseURL: url}),
};
