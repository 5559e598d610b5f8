/**
 * Why a request failed. `CLIENT_ERROR` means that the server rejected it (4xx), `SERVER_ERROR` that
 * the server is broken (5xx).
 */
export type Problem =
  | 'CLIENT_ERROR'
  | 'SERVER_ERROR'
  | 'TIMEOUT_ERROR'
  | 'CONNECTION_ERROR'
  | 'NETWORK_ERROR'
  | 'CANCEL_ERROR'
  | 'UNKNOWN_ERROR';

/**
 * Body of a failed response: a message with a code, a list of errors by field for a rejected form,
 * or an HTML page if the server is down.
 */
export type ErrorResponse = {
  message?: string;
  code?: number;
  fields?: unknown;
  [field: string]: unknown;
};

/**
 * Contains no headers and no body, because they can include passwords and keys, and responses are
 * logged.
 */
type SentRequest = {
  url: string;
  baseURL?: string;
  method: string;
  params?: Record<string, unknown>;
  timeout?: number;
};

type Received = {
  /** Keyed by the header's name in lower case. */
  headers?: Record<string, string>;
  /** In milliseconds. */
  duration?: number;
  config?: SentRequest;
};

/**
 * Result of every API method. API methods never reject. `data` is undefined if the response was
 * empty. Any of its fields may be missing, but `items`, `meta` and the other `PAGE_FIELDS` are
 * never null.
 */
export type ApiResponse<Data = unknown> = Received &
  (
    | {ok: true; status: number; problem?: undefined; data?: Data}
    | {ok: false; status?: number; problem: Problem; data?: ErrorResponse}
  );
