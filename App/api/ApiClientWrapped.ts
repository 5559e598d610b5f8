import {reportCrash} from 'App/analytics/reportCrash';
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

/** Reshapes the answer to a successful request. */
type AnswerTransform = (data: unknown, request: ApiRequest) => unknown;

type ClientSettings = {
  baseURL: string;
  headers?: Headers;
  withCookies?: boolean;
  /** The service answers with pages or scripts; anywhere else an answer that isn't JSON is a failure. */
  answersAnything?: boolean;
  requestTransforms?: ((request: ApiRequest) => ApiRequest)[];
  responseTransforms?: AnswerTransform[];
  record?: (response: ApiResponse) => void;
};

/** Browsers set these themselves, and complain about whoever tries. */
const BROWSER_HEADERS = ['User-Agent', 'Referer', 'Connection', 'Host', 'Cookie'];

/** iOS 17 encodes a whole address again when one character of it isn't encoded. */
const STRICT_QUERY = {
  indexes: true,
  encode: (text: string) =>
    encodeURIComponent(text).replace(
      /[!'()*]/g,
      char => `%${char.charCodeAt(0).toString(16).toUpperCase()}`,
    ),
};

/** Beside a body, records and lists travel as JSON. */
const toQueryText = (query: QueryParams): string =>
  Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value);
      return `${name}=${encodeURIComponent(text)}`;
    })
    .join('&');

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

const toTexts = (headers: object | null = {}): Headers =>
  Object.fromEntries(
    Object.entries(headers ?? {}).map(([name, value]) => [name.toLowerCase(), String(value)]),
  );

/** One HTTP service: its address, its headers, and what happens to each request and answer. */
export class ApiClientWrapped {
  private made?: ApisauceInstance;
  private readonly defaultHeaders: Headers;

  constructor(private readonly settings: ClientSettings) {
    this.defaultHeaders = {...settings.headers};
  }

  /** Made when first used: the start needs few of the services. */
  private get client(): ApisauceInstance {
    this.made ??= this.makeClient();
    return this.made;
  }

  private makeClient(): ApisauceInstance {
    const {settings} = this;
    const client = create({
      baseURL: settings.baseURL,
      headers: {...settings.headers},
      // A path never leads to another host, whatever it begins with.
      allowAbsoluteUrls: false,
      ...(!settings.answersAnything && {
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
      // React Native hands on a time-out there as a lost connection.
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

  /** Takes back what `appendHeader` set: the header is as it was when the client was made. */
  resetHeader(name: string): void {
    const value = this.defaultHeaders[name];
    if (value === undefined) {
      this.client.deleteHeader(name);
    } else {
      this.client.setHeader(name, value);
    }
  }

  /** Never rejects: what goes wrong on the way, in a transform too, makes a failed response. */
  async send<Answer>(describe: () => ApiRequest<Answer>): Promise<ApiResponse<Answer>> {
    const {requestTransforms = [], responseTransforms = [], record} = this.settings;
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
      reportCrash(error, 'API request');
    }
    record?.(response);
    return response as ApiResponse<Answer>;
  }

  private async exchange(request: ApiRequest): Promise<ApiResponse> {
    const {verb, path, query, body, form, headers, withCookies, timeout, ...options} = request;
    const hasBody = verb === 'post' || verb === 'put';
    const described = {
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
    const exchange = (watched?: UploadOptions) =>
      this.client.any<unknown>({...described, ...watched});
    const {ok, status, problem, data, originalError, ...received} = await (timeout === 0
      ? withUploadTimeout(options, exchange)
      : exchange());
    const answer = {
      headers: toTexts(received.headers),
      duration: received.duration,
      config: {
        url: received.config?.url ?? path,
        baseURL: received.config?.baseURL,
        method: verb,
        params: query,
        timeout: received.config?.timeout,
      },
    };
    // An error in spite of a good status: the answer isn't the JSON that it should be.
    return ok && !originalError
      ? {
          ...answer,
          ok,
          status: status as number,
          data: data === '' ? undefined : (data ?? undefined),
        }
      : {
          ...answer,
          ok: false,
          status: status ?? undefined,
          problem: problem ?? 'UNKNOWN_ERROR',
          data: (originalError?.response?.data || undefined) as ErrorResponse | undefined,
        };
  }
}
