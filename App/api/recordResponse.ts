import {reportCrash} from 'App/analytics/reportCrash';
import type {ApiResponse} from './ApiResponse';

type Listener = (failure: ApiResponse) => void;

/** Refused requests that screens explain to the user: no sign of trouble. */
export const SKIP_FAILURE_STATUS: readonly (number | undefined)[] = [400, 401, 422];

const listeners = new Set<Listener>();

/** Calls the listener with every unexpected failure of the marketplace's services. Returns how to stop. */
export const subscribeToFailures = (listener: Listener): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

const SECRET_NAME = /secret|token|hash/i;

/** Addresses can hold what opens an account or a payment. Logs and analytics get them without it. */
const hideSecrets = ({config, ...response}: ApiResponse): ApiResponse => ({
  ...response,
  config: config && {
    ...config,
    url: config.url
      .replace(/([?&])([^=&]+)=[^&]*/g, (pair, start, name) =>
        SECRET_NAME.test(name) ? `${start}${name}=***` : pair,
      )
      .replace(/(login-by-hash\/)[^/?]+/, '$1***'),
    params:
      config.params &&
      Object.fromEntries(
        Object.entries(config.params).map(([name, value]) => [
          name,
          SECRET_NAME.test(name) ? '***' : value,
        ]),
      ),
  },
});

/** Tells the developer's log and the analytics about a response. */
export const recordResponse = (response: ApiResponse): void => {
  try {
    const safeResponse = hideSecrets(response);
    if (response.ok || SKIP_FAILURE_STATUS.includes(response.status)) return;
    for (const listener of listeners) listener(safeResponse);
  } catch (error) {
    reportCrash(error, 'API log');
  }
};

/** What the gateway is asked is logged by its bare path. */
export const recordGatewayResponse = ({config, ...response}: ApiResponse): void =>
  recordResponse({
    ...response,
    config:
      config?.method === 'get'
        ? {...config, baseURL: '', url: config.url.replace(/^\/+/, '')}
        : config,
  });
