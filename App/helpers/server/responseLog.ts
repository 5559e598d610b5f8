import type {ApiResponse} from 'App/api/ApiResponse';
import {AppConfig, type RecordedResponse} from 'App/config/AppConfig';
import {hideSecrets, hideSecretsInUrl, toTextWithoutSecrets} from './secrets';

const LOG_LENGTH = 50;

let lastId = 0;

const toMembers = (data: unknown): object => {
  if (typeof data === 'object') {
    return {...data};
  }
  return data ? {text: data} : {};
};

/** Converts a response to an entry of the developer log, without its secrets. */
const toRecorded = ({config, status, duration, headers, data}: ApiResponse): RecordedResponse => ({
  id: ++lastId,
  url: hideSecretsInUrl(`${config?.baseURL ?? ''}${config?.url ?? ''}`),
  method: config?.method,
  requestParams: config?.params && JSON.parse(toTextWithoutSecrets(config.params)),
  status,
  duration,
  date: headers?.date,
  response: Object.fromEntries(
    Object.entries(hideSecrets(toMembers(data))).map(([name, value]) => [
      name,
      toTextWithoutSecrets(value),
    ]),
  ),
});

/**
 * Adds a response to the log if the user is a developer of the app. Also saves the last failed
 * response, so that `RetryButton` can explain the failure.
 */
export const recordResponseUtil = (response?: ApiResponse | null): void => {
  if (!response) {
    return;
  }
  const {ok, status, problem, duration, config, headers, data} = response;
  if (AppConfig.isDeveloper) {
    const log = ok ? AppConfig.successResponse : AppConfig.errorResponse;
    log.unshift(toRecorded(response));
    log.length = Math.min(log.length, LOG_LENGTH);
  }
  if (!ok && status !== 404) {
    AppConfig.lastErrorResponse = {
      url: hideSecretsInUrl(config?.url ?? ''),
      method: config?.method,
      status,
      problem,
      duration,
      date: headers?.date,
      response: toTextWithoutSecrets(data || ''),
    };
  }
};
