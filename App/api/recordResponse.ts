import {reportCaughtError} from 'App/analytics/reportCaughtError';
import {recordResponseUtil} from 'App/helpers/server/responseLog';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omitBy} from 'es-toolkit/object/omitBy';
import {isNil} from 'es-toolkit/predicate/isNil';
import type {ApiResponse} from './ApiResponse';

type Listener = (failure: ApiResponse) => void;

/**
 * Statuses of rejected requests. Screens explain them to the user, so they aren't reported as
 * failures.
 */
const SKIP_FAILURE_STATUS: readonly (number | undefined)[] = [400, 401, 422];

const listeners = new Set<Listener>();

/**
 * Calls the listener for each recorded request that fails unexpectedly. The response may contain
 * secrets, which the listener must hide. Returns a function that removes the listener.
 */
export const subscribeToFailures = (listener: Listener): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/**
 * Adds a response to the developer log, and notifies the listeners if it is an unexpected failure.
 */
export const recordResponse = (response: ApiResponse): void => {
  try {
    recordResponseUtil(response);
    if (response.ok || SKIP_FAILURE_STATUS.includes(response.status)) {
      return;
    }
    for (const listener of listeners) {
      listener(response);
    }
  } catch (error) {
    reportCaughtError(error, 'API log');
  }
};

/**
 * Converts the parameters of a GET request to strings. Otherwise, they would be missing when a
 * developer copies the request from the log. The URL becomes a relative path.
 */
const toLoggedConfig = (config: ApiResponse['config']): ApiResponse['config'] => {
  if (config?.method !== 'get') {
    return config;
  }
  return {
    ...config,
    baseURL: '',
    url: config.url.replace(/^\/+/, ''),
    params: mapValues(omitBy(config.params ?? {}, isNil), String),
  };
};

export const recordGatewayResponse = (response: ApiResponse): void =>
  recordResponse({...response, config: toLoggedConfig(response.config)});
