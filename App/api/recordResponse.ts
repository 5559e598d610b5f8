import type {ApiResponse} from './ApiResponse';
import {reportFailure} from './failures';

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
  reportFailure(hideSecrets(response));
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
