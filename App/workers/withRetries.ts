import type {Api} from 'App/api/Api';
import type {ApiResponse, Problem} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {stuffActions} from 'App/store/stuff';
import {delay} from 'es-toolkit/promise/delay';
import {every} from './bindings';

/** Who has waited longer is told after the second attempt. */
const PATIENCE = TimeDelay.delay1000;
const PASSING = new Set<Problem | undefined>(['NETWORK_ERROR', 'CONNECTION_ERROR', 'SERVER_ERROR']);

type Name = keyof Api;
type Method = (...args: unknown[]) => Promise<ApiResponse>;

/** Named like those that only read, but each call sends a code, makes a payment, or asks no server at all. */
const NOT_READING = ['getPinCode', 'getQRPayment', 'getCookie', 'getBaseUrl'] as const;
type ReadingName = Exclude<
  Extract<Name, `get${string}` | `check${string}`>,
  (typeof NOT_READING)[number]
>;
/** The part of the API that changes nothing on the server, and so may be asked again at any time. */
export type ReadOnlyApi = Pick<Api, ReadingName>;

/** Goods wait for the last two, which may be blocked or down. */
const ONCE: Name[] = [...NOT_READING, 'getBanners', 'getFilterPages'];

/** They read, or say how something is to be: the second time changes nothing. */
const REPEATABLE: Name[] = [
  'orderCondition',
  'jpOrganizer',
  'updateJPOrder',
  'updateRequestJP',
  'addToJPOrder',
  'addToAllSelectedJPOrder',
  'setOrderInClaim',
  'setStepClaim',
  'changeClaimItemSelected',
  'changeClaimAllItemSelected',
  'updateItemInClaimNew',
];

const isRepeatable = (name: Name) =>
  REPEATABLE.includes(name) || (/^(get|check)[A-Z]/.test(name) && !ONCE.includes(name));

/**
 * The same API, which waits out a short gap in the network, or a server that is busy for a moment, where it may ask again.
 * Once it has waited in vain, each further attempt is a single request, until there is an answer or a minute has passed.
 * `binding` tells it of a connection that is lost for longer than a moment: that is no gap to wait out.
 */
export const withRetries = (api: Api) => {
  let isConnected = true;

  const repeated = (method: Method): Method => {
    let failedAt = Number.NEGATIVE_INFINITY;
    return async (...args) => {
      const began = Date.now();
      const isOutage = began - failedAt < TimeDelay.delay60000;
      let response = await method(...args);
      const isInGap = () => isConnected && PASSING.has(response.problem);
      if (!isOutage && isInGap()) {
        // Also an answer that is lost late has a second attempt.
        do {
          await delay(TimeDelay.delay500);
          response = await method(...args);
        } while (isInGap() && Date.now() - began < PATIENCE);
      }
      failedAt = isInGap() ? Date.now() : Number.NEGATIVE_INFINITY;
      return response;
    };
  };

  const methods: Record<string, unknown> = {};
  return {
    api: new Proxy(api, {
      get: (given, name: Name) => {
        methods[name] ??= isRepeatable(name) ? repeated(given[name] as Method) : given[name];
        return methods[name];
      },
    }),
    binding: every(stuffActions.saveConnectionStatus, (_api, status) => {
      isConnected = status.isConnected;
    }),
  };
};
