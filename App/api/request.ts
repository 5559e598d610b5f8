import type {FormFile} from 'App/platform/files/formFile';

export type QueryParams = Record<string, unknown>;

type FormValue = string | number | boolean | FormFile | null | undefined;

/** The parts of a multipart form; a list repeats its name, absent values are left out. */
export type FormFields = Record<string, FormValue | FormValue[]>;

type Options = {
  headers?: Record<string, string>;
  /** Milliseconds; 0 waits for as long as something moves. */
  timeout?: number;
  /** Replaces the client's own address. */
  baseURL?: string;
  /** Whether a browser sends the site's cookies along; phones send each host its own. */
  withCookies?: boolean;
  signal?: AbortSignal;
  onUploadProgress?: (progress: {loaded: number; total?: number}) => void;
};

declare const answer: unique symbol;

/** A request as data. `Answer` is only a type: what a successful response may hold. */
export type ApiRequest<Answer = unknown> = Options & {
  verb: 'get' | 'delete' | 'post' | 'put';
  path: string;
  query?: QueryParams;
  body?: unknown;
  form?: FormFields;
  [answer]?: Answer;
};

const withQuery =
  (verb: 'get' | 'delete') =>
  <Answer>(path: string, query?: QueryParams, options?: Options): ApiRequest<Answer> => ({
    ...options,
    verb,
    path,
    query,
  });

const withBody =
  (verb: 'post' | 'put') =>
  <Answer>(
    path: string,
    body?: unknown,
    options?: Options & {query?: QueryParams},
  ): ApiRequest<Answer> => ({...options, verb, path, body});

export const get = withQuery('get');
export const del = withQuery('delete');
export const post = withBody('post');
export const put = withBody('put');

/** How whoever sends a file follows it, and ends it. */
export type UploadOptions = Pick<Options, 'signal' | 'onUploadProgress'>;

/** Posts a multipart form. Photos on a slow line take their time: only what doesn't move any more is given up. */
export const upload = <Answer>(
  path: string,
  form: FormFields,
  options?: Options & {query?: QueryParams},
): ApiRequest<Answer> => ({timeout: 0, ...options, verb: 'post', path, form});

/**
 * Builds a path in which every value stays one segment: an id out of a link can't lead elsewhere.
 * Commas stay, they join ids.
 */
export const path = (texts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw(
    {raw: texts},
    ...values.map(value => encodeURIComponent(value).replaceAll('%2C', ',')),
  );
