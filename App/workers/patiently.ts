import type {Api} from 'App/api/Api';
import type {ApiResponse, Problem} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {delay} from 'es-toolkit/promise/delay';

/** Who has waited longer is told. */
const PATIENCE = TimeDelay.delay1000;
const PASSING = new Set<Problem | undefined>(['NETWORK_ERROR', 'CONNECTION_ERROR', 'SERVER_ERROR']);

type Name = keyof Api;
type Method = (...args: unknown[]) => Promise<ApiResponse>;

/** Named like those that only read, but each call sends a code, or makes a payment. */
const SENDING = ['getPinCode', 'getQRPayment'] as const;
type ReadingName = Exclude<
  Extract<Name, `get${string}` | `check${string}`>,
  (typeof SENDING)[number]
>;
/** The part of the API that changes nothing on the server, and so may be asked again at any time. */
export type ReadingApi = Pick<Api, ReadingName>;

/** Goods wait for the last two, which may be blocked or down. */
const ONCE: Name[] = [...SENDING, 'getBanners', 'getFilterPages'];

/** They read, or say how something is to be: the second time changes nothing. */
const REPEATABLE: Name[] = [
  'orderCondition',
  'jpOrganizer',
  'updateJPOrder',
  'updateRequestJP',
  'addToJPOrder',
  'addToAllSelectedJPOrder',
  'setOrderInClaim',
  'changeClaimItemSelected',
  'changeClaimAllItemSelected',
  'updateItemInClaimNew',
];

const isRepeatable = (name: Name) =>
  REPEATABLE.includes(name) || (/^(get|check)[A-Z]/.test(name) && !ONCE.includes(name));

const repeated =
  (method: Method): Method =>
  async (...args) => {
    const began = Date.now();
    let response = await method(...args);
    while (PASSING.has(response.problem) && Date.now() - began < PATIENCE) {
      await delay(TimeDelay.delay500);
      response = await method(...args);
    }
    return response;
  };

/** The same API, which waits out a short gap in the network, or a server that is busy for a moment, where it may ask again. */
export const patiently = (api: Api): Api => {
  const methods: Record<string, unknown> = {};
  return new Proxy(api, {
    get: (given, name: Name) => {
      methods[name] ??= isRepeatable(name) ? repeated(given[name] as Method) : given[name];
      return methods[name];
    },
  });
};
