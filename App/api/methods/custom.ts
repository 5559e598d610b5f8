import {del, get, post, put, type QueryParams} from 'App/api/request';

/**
 * Returns a longer time limit for the order history, which loads slowly if the user has many
 * orders.
 */
const getTimeout = (url: string) => (url.includes('app-order-history/list') ? 60000 : undefined);

/** Requests to URLs that the server puts into blocks. */
export const customMethods = {
  customGetRequest: (url: string, params?: QueryParams) =>
    get('', params, {baseURL: url, timeout: getTimeout(url)}),

  customPostRequest: (url: string, body?: unknown) => post('', body, {baseURL: url}),

  customPutRequest: (url: string, body?: unknown) => put('', body, {baseURL: url}),

  customDeleteRequest: (url: string, params?: QueryParams) => del('', params, {baseURL: url}),
};
