/*
 * Turns a failed response into labelled texts with secrets hidden in the URL and body, and hands
 * them to the collector as a timeout or a general failure before logging an `oops` event for the
 * product analytics.
 */
import type {ApiResponse} from 'App/api/ApiResponse';
import {hideSecretsInUrl, toTextWithoutSecrets} from 'App/helpers/server/secrets';
import {getConnectionType} from 'App/platform/networkStatus';
import {IvuAnalytics} from './IvuAnalytics';
import {logEvent} from './logEvent';

/** Reports a request that failed unexpectedly, with the type of the network. */
export const logEventOops = async ({
  config,
  status,
  problem,
  duration,
  data,
}: ApiResponse): Promise<void> => {
  const texts = [
    `url:${hideSecretsInUrl(config?.url ?? '')}`,
    `method:${config?.method ?? ''}`,
    `status:${status ?? ''}`,
    `problem:${problem}`,
    `duration:${duration ?? ''}`,
    `response:${toTextWithoutSecrets(data || '')}`,
  ];
  if (problem === 'TIMEOUT_ERROR') {
    IvuAnalytics.timeoutError(texts);
  } else {
    IvuAnalytics.oops(texts);
  }
  // The connection type becomes the parameter's name. Looking it up comes last, so the collector's
  // report doesn't wait for it.
  logEvent('oops', {external: {[await getConnectionType()]: ''}, yMetrica: true});
};
