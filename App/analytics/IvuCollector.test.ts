/** @jest-environment node */

import {clients} from 'App/api/clients';
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {writeTextFile} from 'App/platform/files/textFiles';
import {createServer, type IncomingHttpHeaders} from 'node:http';
import type {AddressInfo} from 'node:net';
import {IvuCollector} from './IvuCollector';

// With fixtures turned on, `_sendAnalytics` would drop the events instead of sending them.
jest.mock('App/config/DebugConfig', () => ({DebugConfig: {useFixtures: false}}));
jest.mock('App/platform/adIdentifier', () => ({adIdentifier: {get: async () => ''}}));
// The mock has to return a promise, because the writer calls `catch` on the result.
jest.mock('App/platform/files/textFiles', () => ({writeTextFile: jest.fn(async () => undefined)}));

type Received = {query: URLSearchParams; n: string | null; d: object; i: object};

let received: (Received & {headers: IncomingHttpHeaders})[] = [];
let cookie = '';
/**
 * A local HTTP server plays the collector, so the tests cover the real request. It records only
 * `/watch.js`, whose query contains `d` and `i` as JSON.
 */
const server = createServer((request, response) => {
  const {pathname, searchParams: query} = new URL(request.url ?? '', 'http://localhost');
  const parse = (name: string) => JSON.parse(query.get(name) ?? '');
  if (pathname === '/watch.js') {
    received.push({
      query,
      n: query.get('n'),
      d: parse('d'),
      i: parse('i'),
      headers: request.headers,
    });
  }
  // The unrelated cookie comes first, so the client has to find its id among several cookies.
  response.writeHead(200, cookie ? {'Set-Cookie': ['other=1', cookie]} : {}).end('// script');
});
/**
 * Port 0 lets the system pick a free port. The offline test passes the earlier port to come back
 * at the address that the client already uses.
 */
const listen = (port = 0) =>
  new Promise<void>(resolve => server.listen(port, '127.0.0.1', resolve));
/**
 * `close` alone would wait for connections that are kept alive, so they are closed by force.
 */
const close = () =>
  new Promise(resolve => {
    server.close(resolve);
    server.closeAllConnections();
  });

/**
 * Checks every 5 ms and has no limit of its own: a condition that never comes true ends with
 * Jest's timeout.
 */
const waitUntil = async (isDone: () => boolean) => {
  while (!isDone()) {
    await new Promise(resolve => setTimeout(resolve, 5));
  }
};
const getReceivedNames = () => received.map(({n}) => n);

const createReadyCollector = () => {
  const collector = new IvuCollector();
  collector.setCartSum(0);
  collector.setABSegment('');
  return collector;
};

// The port is known only once the server listens, so the base URL is set afterwards.
beforeAll(async () => {
  await listen();
  clients.ivu.setBaseURL(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
});
afterAll(close);
beforeEach(() => {
  received = [];
  cookie = '';
});

it('analytics events wait for the cart sum and the A/B segment, and are then sent in order', async () => {
  const collector = new IvuCollector();
  // The initial event skips the hold, so it arrives alone while the others wait.
  collector.logInitial();
  collector.logEvent({n: 'first', d: {sid: 1}});
  collector.setCartSum(0);
  collector.logEvent({n: 'second', d: {}});
  // An undefined segment counts as loaded, but setting it sends nothing. The held events leave
  // with the next `logEvent`.
  collector.setABSegment(undefined);
  await waitUntil(() => received.length > 0);
  expect(getReceivedNames()).toEqual(['init']);

  // These values are set after the first two events were logged, yet appear in them, because the
  // default fields are merged only when an event is released.
  deviceConfig.manufacturer = 'Tavi';
  collector.defaultInfo['page-type'] = 'main';
  collector.defaultParams.type_id = 1;
  // An event's own fields win: `type_id` becomes 2 instead of 1, and the undefined page type
  // replaces `main` and then disappears in the JSON.
  collector.logEvent({n: 'third', d: {type_id: 2}, i: {'page-type': undefined}});
  await waitUntil(() => received.length > 3);
  expect(getReceivedNames()).toEqual(['init', 'first', 'second', 'third']);
  expect(received[1]).toMatchObject({
    d: {type_id: 1, sid: 1},
    i: {'device-brand': 'Tavi', 'page-type': 'main', 'cart-sum': 0, 'settlement-id': ''},
  });
  expect(received[3]?.d).toEqual({type_id: 2});
  expect(received[3]?.i).not.toHaveProperty('page-type');
  expect([...(received[3]?.query.keys() ?? [])]).toEqual(['v', 'source-id', 'd', 'n', 'i']);
});

it('analytics events that fail offline are sent in order once the network is back', async () => {
  const {port} = server.address() as AddressInfo;
  const collector = createReadyCollector();
  await close();
  collector.logEvent({n: 'a', d: {}});
  collector.logEvent({n: 'b', d: {}});
  const allFailed = () => waitUntil(() => collector.unsentEvents.length === 2);
  await allFailed();
  // The network is still down. No event may be lost.
  collector.checkUnsentEvents();
  // `checkUnsentEvents` empties the list at once, so this waits for the two repeated requests to
  // fail, not for the old failures.
  await allFailed();
  await listen(port);

  // Repeated events take the referer that is current at the time of the retry, so `a` arrives with
  // this one.
  collector.setReferer('/cart/');
  collector.checkUnsentEvents();
  // The failed events have gone to the front of the queue, so `c` comes after them.
  collector.logEvent({n: 'c', d: {}});
  await waitUntil(() => received.length > 2);
  expect(getReceivedNames()).toEqual(['a', 'b', 'c']);
  expect(received[0]?.headers.referer).toBe('/cart/');
});

it('an analytics event is sent with the referer at the time of the event, and without credentials', async () => {
  const collector = createReadyCollector();
  collector.setReferer('https://site/поиск?access_token=secret');
  collector.logEvent({n: 'a', d: {url: '/pay?hash=secret&id=5', token: 'device'}});
  // Changing the referer creates a new headers object, so the queued event keeps the old one.
  collector.setReferer('/next/');
  await waitUntil(() => received.length > 0);
  expect(received[0]?.headers.referer).toBe(
    'https://site/%D0%BF%D0%BE%D0%B8%D1%81%D0%BA?access_token=***',
  );
  // The secret inside the URL is masked, but the separate `token` field must arrive unchanged.
  expect(received[0]?.d).toEqual({url: '/pay?hash=***&id=5', token: 'device'});
});

// Delivery of the circular event rejects. The sending loop catches that for each event, so the
// queue goes on and `good` arrives.
it("an analytics event that can't be converted to JSON doesn't block the following events", async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const collector = createReadyCollector();
  const circular: {self?: object} = {};
  circular.self = circular;
  collector.logEvent({n: 'bad', d: circular});
  collector.logEvent({n: 'good', d: {}});
  await waitUntil(() => received.length > 0);
  expect(getReceivedNames()).toEqual(['good']);
});

it("the analytics server sets the visitor id in a cookie, and later responses without an id don't remove it", async () => {
  const collector = createReadyCollector();
  collector.onIvuUidChange = jest.fn();
  // The loop assigns the variable that the server reads, so each round answers with another
  // cookie. The first sets the id, the second repeats it, and the last two contain none, so the
  // callback runs once.
  for (cookie of ['ivu-uid=visitor; Path=/', 'ivu-uid=visitor', '', 'ivu-uid=; Path=/']) {
    const count = received.length;
    collector.logEvent({n: 'hit', d: {}});
    await waitUntil(() => received.length > count);
    // The server records a request before the client has handled the response, so the cookie needs
    // a little more time.
    await new Promise(resolve => setTimeout(resolve, 20));
  }
  expect(collector.ivuUid).toBe('visitor');
  expect(collector.onIvuUidChange).toHaveBeenCalledTimes(1);
});

describe('automated tests', () => {
  beforeEach(() => {
    Object.assign(deviceConfig, {enableIvuTracking: true, isDetox: true, projectPath: '/tmp/run/'});
    AppConfig.isAnalyticsActive = false;
  });
  // The configuration objects are shared by the whole file, so the values must be restored.
  afterEach(() => {
    Object.assign(deviceConfig, {enableIvuTracking: false, isDetox: false, projectPath: ''});
    AppConfig.isAnalyticsActive = true;
  });

  // `init` and `a` follow each other closely and share one write. The second write contains the
  // whole list again, not just `b`.
  it('in automated tests, analytics events are written to a file instead of sent', async () => {
    const collector = createReadyCollector();
    collector.logInitial();
    collector.logEvent({n: 'a', d: {}});
    await waitUntil(() => jest.mocked(writeTextFile).mock.calls.length > 0);
    collector.logEvent({n: 'b', d: {}});
    await waitUntil(() => jest.mocked(writeTextFile).mock.calls.length > 1);

    const written = jest
      .mocked(writeTextFile)
      .mock.calls.map(([directory, name, text]) => [
        `${directory}/${name}`,
        JSON.parse(text).data.map(({n}: {n: string}) => n),
      ]);
    expect(written).toEqual([
      ['/tmp/run/artifacts/detox_analytics.txt', ['init', 'a']],
      ['/tmp/run/artifacts/detox_analytics.txt', ['init', 'a', 'b']],
    ]);
    expect(collector.ivuUid).toBe(AppConfig.detoxIvuUid);
    expect(received).toEqual([]);
  });

  // An event logged while both are off isn't held for later: after analytics are turned on, only
  // `b` is sent.
  it('in automated tests, events are dropped while both tracking and analytics are turned off', () => {
    deviceConfig.enableIvuTracking = false;
    const collector = createReadyCollector();
    const send = jest.spyOn(collector, '_sendAnalytics').mockReturnValue();
    collector.logEvent({n: 'a', d: {}});
    AppConfig.isAnalyticsActive = true;
    collector.logEvent({n: 'b', d: {}});
    expect(send.mock.calls).toEqual([[{n: 'b', d: {}}]]);
  });
});
