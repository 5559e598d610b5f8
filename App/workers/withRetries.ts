import type {Api} from 'App/api/Api';
import type {ApiResponse, Problem} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {stuffActions} from 'App/store/stuff';
import {delay} from 'es-toolkit/promise/delay';
import {every} from './bindings';

/** If the first two attempts have taken longer than this, there is no third one. */
const MAX_RETRY_TIME = TimeDelay.delay1000;
const TEMPORARY_PROBLEMS = new Set<Problem | undefined>([
  'NETWORK_ERROR',
  'CONNECTION_ERROR',
  'SERVER_ERROR',
]);

type Name = keyof Api;
type Method = (...args: unknown[]) => Promise<ApiResponse>;

/**
 * Methods whose names sound as if they only read. But each call sends a code, prepares a payment,
 * or uses no server at all.
 */
const NOT_READING = ['getPinCode', 'getQRPayment', 'getCookie', 'getBaseUrl'] as const;
type ReadingName = Exclude<
  Extract<Name, `get${string}` | `check${string}`>,
  (typeof NOT_READING)[number]
>;
/**
 * Part of the API that changes none of the user's data, so its requests can be repeated at any
 * time.
 */
export type ReadOnlyApi = Pick<Api, ReadingName>;

/**
 * Methods that aren't repeated, unlike the others whose names start with `get`. The last two must
 * fail quickly, because their servers may be blocked or down, and item lists wait for their
 * responses.
 */
const ONCE: Name[] = [...NOT_READING, 'getBanners', 'getFilterPages'];

/** Methods that are safe to repeat, because they only read or set a value. */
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
 * Returns a version of an API method that repeats its request for about a second after temporary
 * failures. If all attempts fail, this counts as an outage, and each further call sends only one
 * request. The outage ends when a request succeeds or is rejected, or a minute after the last
 * failure.
 */
const repeating = (method: Method, isTemporary: (response: ApiResponse) => boolean): Method => {
  let failedAt = Number.NEGATIVE_INFINITY;
  return async (...args) => {
    const began = Date.now();
    const isOutage = began - failedAt < TimeDelay.delay60000;
    let response = await method(...args);
    if (!isOutage && isTemporary(response)) {
      // Make a second attempt even if the first response was lost after a long wait.
      do {
        await delay(TimeDelay.delay500);
        response = await method(...args);
      } while (isTemporary(response) && Date.now() - began < MAX_RETRY_TIME);
    }
    failedAt = isTemporary(response) ? Date.now() : Number.NEGATIVE_INFINITY;
    return response;
  };
};

/**
 * Repeats requests after a short network failure or while a server is overloaded, if that is safe.
 * Without a connection, nothing is repeated: `binding` keeps track of the connection.
 */
export const withRetries = (api: Api) => {
  let isConnected = true;
  const isTemporary = ({problem}: ApiResponse) => isConnected && TEMPORARY_PROBLEMS.has(problem);

  /** By name. Cached, because each method remembers when it last failed. */
  const methods: Record<string, unknown> = {};
  return {
    api: new Proxy(api, {
      get: (originalApi, name: Name) => {
        methods[name] ??= isRepeatable(name)
          ? repeating(originalApi[name] as Method, isTemporary)
          : originalApi[name];
        return methods[name];
      },
    }),
    binding: every(stuffActions.saveConnectionStatus, (_api, status) => {
      isConnected = status.isConnected;
    }),
  };
};
