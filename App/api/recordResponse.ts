import {reportCrash} from 'App/analytics/reportCrash';
import {recordResponseUtil} from 'App/helpers/server/responseLog';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omitBy} from 'es-toolkit/object/omitBy';
import {isNil} from 'es-toolkit/predicate/isNil';
import type {ApiResponse} from './ApiResponse';

type Listener = (failure: ApiResponse) => void;

/** Refused requests that screens explain to the user: no sign of trouble. */
const SKIP_FAILURE_STATUS: readonly (number | undefined)[] = [400, 401, 422];

const listeners = new Set<Listener>();

/**
 * Calls the listener with every unexpected failure of the marketplace's services; a failure can hold
 * secrets, which are the listener's to hide. Returns how to stop.
 */
export const subscribeToFailures = (listener: Listener): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Tells the developer's log and the analytics about a response. */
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
    reportCrash(error, 'API log');
  }
};

/** What the gateway is asked is logged by its bare path, with all that a developer needs to ask again: only texts are copied. */
export const recordGatewayResponse = ({config, ...response}: ApiResponse): void =>
  recordResponse({
    ...response,
    config:
      config?.method === 'get'
        ? {
            ...config,
            baseURL: '',
            url: config.url.replace(/^\/+/, ''),
            params: mapValues(omitBy(config.params ?? {}, isNil), String),
          }
        : config,
  });
