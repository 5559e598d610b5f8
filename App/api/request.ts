import type {FormFile} from 'App/platform/files/formFile';

export type QueryParams = Record<string, unknown>;

type FormValue = string | number | boolean | FormFile | null | undefined;

/**
 * Fields of a multipart form. A list is sent as several fields with the same name. Null and
 * undefined are omitted.
 */
export type FormFields = Record<string, FormValue | FormValue[]>;

type Options = {
  headers?: Record<string, string>;
  /**
   * In milliseconds. With 0, the request has no time limit, but is cancelled after 30 seconds
   * without progress.
   */
  timeout?: number;
  /** Replaces the base URL of the client. */
  baseURL?: string;
  /**
   * Whether the request sends the cookies of its host. Browsers always send those of the page's own
   * host.
   */
  withCookies?: boolean;
  signal?: AbortSignal;
  onUploadProgress?: (progress: {loaded: number; total?: number}) => void;
};

declare const dataType: unique symbol;

/** Description of a request. `Data` exists only as a type: the data of a successful response. */
export type ApiRequest<Data = unknown> = Options & {
  verb: 'get' | 'delete' | 'post' | 'put';
  path: string;
  query?: QueryParams;
  body?: unknown;
  form?: FormFields;
  [dataType]?: Data;
};

const withQuery =
  (verb: 'get' | 'delete') =>
  <Data>(path: string, query?: QueryParams, options?: Options): ApiRequest<Data> => ({
    ...options,
    verb,
    path,
    query,
  });

const withBody =
  (verb: 'post' | 'put') =>
  <Data>(
    path: string,
    body?: unknown,
    options?: Options & {query?: QueryParams},
  ): ApiRequest<Data> => ({...options, verb, path, body});

export const get = withQuery('get');
export const del = withQuery('delete');
export const post = withBody('post');
export const put = withBody('put');

export type UploadOptions = Pick<Options, 'signal' | 'onUploadProgress'>;

/**
 * Posts a multipart form. Photos take long on a slow connection, so by default, an upload times out
 * only if it stops making progress.
 */
export const upload = <Data>(
  path: string,
  form: FormFields,
  options?: Options & {query?: QueryParams},
): ApiRequest<Data> => ({timeout: 0, ...options, verb: 'post', path, form});

/**
 * Builds a path and escapes its values, so that an id from a link can't lead to another path.
 * Commas stay, because they separate ids.
 */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw(
    {raw: texts},
    ...values.map(value => encodeURIComponent(value).replaceAll('%2C', ',')),
  );
