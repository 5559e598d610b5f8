import {reportCaughtError} from 'App/analytics/reportCaughtError';
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {readFormFile} from 'App/platform/files/formFile';
import {type ApisauceInstance, create} from 'apisauce';
import {Platform} from 'react-native';
import type {ApiResponse, ErrorResponse} from './ApiResponse';
import type {ApiRequest, FormFields, QueryParams, UploadOptions} from './request';
import {pageResponseTransform} from './responseTransforms';
import {withUploadTimeout} from './uploadTimeout';

type Headers = Record<string, string>;

/** Converts the data of a successful response. */
type ResponseTransform = (data: unknown, request: ApiRequest) => unknown;

type ClientSettings = {
  baseURL: string;
  headers?: Headers;
  withCookies?: boolean;
  /**
   * The service responds with pages or scripts. For other services, a response that isn't JSON is a
   * failure.
   */
  acceptsAnyResponse?: boolean;
  requestTransforms?: ((request: ApiRequest) => ApiRequest)[];
  responseTransforms?: ResponseTransform[];
  record?: (response: ApiResponse) => void;
};

/** Browsers set these headers themselves, and log an error if the app tries to. */
const BROWSER_HEADERS = ['User-Agent', 'Referer', 'Connection', 'Host', 'Cookie'];

/**
 * iOS 17 encodes the whole URL again if one of its characters isn't encoded, so encode all of them.
 */
const STRICT_QUERY = {
  indexes: true,
  encode: (text: string) =>
    encodeURIComponent(text).replace(
      /[!'()*]/g,
      char => `%${char.charCodeAt(0).toString(16).toUpperCase()}`,
    ),
};

/** Query of a request with a body. Objects and lists are sent as JSON. */
const toQueryText = (query: QueryParams): string =>
  Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value);
      return `${name}=${encodeURIComponent(text)}`;
    })
    .join('&');

/** Builds a multipart form. A list becomes several fields with the same name. */
const toFormData = async (fields: FormFields): Promise<FormData> => {
  const form = new FormData();
  for (const [name, values] of Object.entries(fields)) {
    for (const value of [values].flat()) {
      if (value === undefined || value === null) {
        continue;
      }
      if (typeof value === 'object') {
        form.append(name, await readFormFile(value));
      } else {
        form.append(name, String(value));
      }
    }
  }
  return form;
};

const FAILURE = {ok: false, problem: 'UNKNOWN_ERROR', data: undefined} as const;

const normaliseHeaders = (headers: object | null = {}): Headers =>
  Object.fromEntries(
    Object.entries(headers ?? {}).map(([name, value]) => [name.toLowerCase(), String(value)]),
  );

/** Client for one HTTP service, with its base URL, headers and transforms. */
export class ApiClientWrapped {
  private instance?: ApisauceInstance;
  private readonly defaultHeaders: Headers;

  constructor(private readonly settings: ClientSettings) {
    this.defaultHeaders = {...settings.headers};
  }

  /** Created on first use, because the app needs few of the services at startup. */
  private get client(): ApisauceInstance {
    this.instance ??= this.createClient();
    return this.instance;
  }

  private createClient(): ApisauceInstance {
    const {settings} = this;
    const client = create({
      baseURL: settings.baseURL,
      headers: {...settings.headers},
      // Always append the path to the base URL, so that a path like "//host" can't lead to another
      // host.
      allowAbsoluteUrls: false,
      ...(!settings.acceptsAnyResponse && {
        responseType: 'json',
        transitional: {silentJSONParsing: false},
      }),
      ...(deviceConfig.isIOS &&
        deviceConfig.majorSystemVersion >= 17 && {paramsSerializer: STRICT_QUERY}),
    });
    if (Platform.OS === 'web') {
      client.addRequestTransform(({headers = {}}) => {
        for (const name of BROWSER_HEADERS) {
          delete headers[name];
        }
      });
    }
    if (Platform.OS === 'android') {
      // On Android, React Native reports a timeout as a lost connection, so correct the problem
      // here.
      client.addResponseTransform(response => {
        const {problem, duration = 0, config} = response;
        if (problem === 'NETWORK_ERROR' && config?.timeout && duration >= config.timeout) {
          response.problem = 'TIMEOUT_ERROR';
        }
      });
    }
    return client;
  }

  getBaseURL(): string {
    return this.client.getBaseURL();
  }

  setBaseURL(baseURL: string): void {
    this.client.setBaseURL(baseURL);
  }

  getHeaders(): Readonly<Headers> {
    return this.client.headers;
  }

  appendHeader(name: string, value = ''): void {
    this.client.setHeader(name, value);
  }

  /**
   * Undoes `appendHeader`: restores the header's default value, or removes the header if it has
   * none.
   */
  resetHeader(name: string): void {
    const value = this.defaultHeaders[name];
    if (value === undefined) {
      this.client.deleteHeader(name);
    } else {
      this.client.setHeader(name, value);
    }
  }

  /** Never rejects. If anything throws, even a transform, the result is a failed response. */
  async send<Data>(describe: () => ApiRequest<Data>): Promise<ApiResponse<Data>> {
    const {requestTransforms = [], responseTransforms = [], record} = this.settings;
    // `response` always contains the failure to return if the next step throws.
    let response: ApiResponse = FAILURE;
    try {
      const request = requestTransforms.reduce<ApiRequest>(
        (result, transform) => transform(result),
        describe(),
      );
      response = {...FAILURE, config: {url: request.path, method: request.verb}};
      const received = await this.exchange(request);
      response = {...received, ...FAILURE};
      response =
        received.ok && received.data !== undefined
          ? {
              ...received,
              data: [pageResponseTransform, ...responseTransforms].reduce<unknown>(
                (data, transform) => transform(data, request),
                received.data,
              ),
            }
          : received;
    } catch (error) {
      reportCaughtError(error, 'API request');
    }
    record?.(response);
    return response as ApiResponse<Data>;
  }

  private async exchange(request: ApiRequest): Promise<ApiResponse> {
    const {verb, path, query, body, form, headers, withCookies, timeout, ...options} = request;
    const hasBody = verb === 'post' || verb === 'put';
    const config = {
      ...options,
      timeout: timeout ?? AppConfig.restApiDefaultTimeOut,
      withCredentials: withCookies ?? this.settings.withCookies ?? false,
      method: verb,
      headers: {...(form && {'Content-Type': 'multipart/form-data'}), ...headers},
      url: path,
      params: query,
      ...(hasBody && {
        data: form ? await toFormData(form) : body,
        paramsSerializer: {serialize: toQueryText},
      }),
    };
    const sendRequest = (uploadOptions?: UploadOptions) =>
      this.client.any<unknown>({...config, ...uploadOptions});
    const {ok, status, problem, data, originalError, ...received} = await (timeout === 0
      ? withUploadTimeout(options, sendRequest)
      : sendRequest());
    const details = {
      headers: normaliseHeaders(received.headers),
      duration: received.duration,
      config: {
        url: received.config?.url ?? path,
        baseURL: received.config?.baseURL,
        method: verb,
        params: query,
        timeout: received.config?.timeout,
      },
    };
    // Treat an error despite a successful status as a failure: the response isn't valid JSON.
    return ok && !originalError
      ? {
          ...details,
          ok,
          status: status as number,
          data: data === '' ? undefined : (data ?? undefined),
        }
      : {
          ...details,
          ok: false,
          status: status ?? undefined,
          problem: problem ?? 'UNKNOWN_ERROR',
          data: (originalError?.response?.data || undefined) as ErrorResponse | undefined,
        };
  }
}
