import {del, get, post, put, type QueryParams} from 'App/api/request';

/** The whole history of a long-standing buyer takes its time. */
const timeoutOf = (url: string) => (url.includes('app-order-history/list') ? 60000 : undefined);

/** Requests to addresses that the server puts into blocks. */
export const customMethods = {
  customGetRequest: (url: string, params?: QueryParams) =>
    get('', params, {baseURL: url, timeout: timeoutOf(url)}),

  customPostRequest: (url: string, body?: unknown) => post('', body, {baseURL: url}),

  customPutRequest: (url: string, body?: unknown) => put('', body, {baseURL: url}),

  customDeleteRequest: (url: string, params?: QueryParams) => del('', params, {baseURL: url}),
};
