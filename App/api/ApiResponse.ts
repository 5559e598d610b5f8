/** Why a request failed; a refused answer (4xx) is a client error, a broken server (5xx) a server error. */
export type Problem =
  | 'CLIENT_ERROR'
  | 'SERVER_ERROR'
  | 'TIMEOUT_ERROR'
  | 'CONNECTION_ERROR'
  | 'NETWORK_ERROR'
  | 'CANCEL_ERROR'
  | 'UNKNOWN_ERROR';

/** A failure's own text and code; a list of errors by field when a form was refused; a page when the server is down. */
export type ErrorResponse = {
  message?: string;
  code?: number;
  fields?: unknown;
  [field: string]: unknown;
};

/** Headers and body stay out: they hold passwords and keys, and responses are logged. */
type SentRequest = {
  url: string;
  baseURL?: string;
  method: string;
  params?: Record<string, unknown>;
  timeout?: number;
};

type Received = {
  /** By lower-case name. */
  headers?: Record<string, string>;
  /** Milliseconds. */
  duration?: number;
  config?: SentRequest;
};

/**
 * What every API method resolves to; none ever rejects. The answer comes from outside: an empty
 * one is absent, and each of its fields may be missing. A list or its paging is never null.
 */
export type ApiResponse<Answer = unknown> = Received &
  (
    | {ok: true; status: number; problem?: undefined; data?: Answer}
    | {ok: false; status?: number; problem: Problem; data?: ErrorResponse}
  );
