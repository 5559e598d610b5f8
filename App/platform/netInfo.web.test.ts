/** @jest-environment jsdom */
import {subscribeToNetwork} from './netInfo.web';
import {getConnectionType} from './networkStatus';

const connection = Object.assign(new EventTarget(), {type: 'wifi', effectiveType: '4g'});
const requestHost = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(window, {fetch: requestHost});
  Object.defineProperty(navigator, 'connection', {value: connection, configurable: true});
});
afterEach(() => jest.useRealTimers());

const setOnline = (value: boolean) =>
  Object.defineProperty(navigator, 'onLine', {value, configurable: true});

const subscribe = () => {
  const states: Parameters<Parameters<typeof subscribeToNetwork>[0]>[0][] = [];
  const stop = subscribeToNetwork(state => states.push(state));
  const getTypes = async (wait = 0) => {
    await jest.advanceTimersByTimeAsync(wait);
    return Promise.all(states.map(getConnectionType));
  };
  return {stop, getTypes};
};

test('changes from Wi-Fi to a slow network and to no network are reported until the listener unsubscribes', async () => {
  const {stop, getTypes} = subscribe();
  expect(await getTypes()).toEqual(['wifi']);
  Object.assign(connection, {type: 'cellular', effectiveType: 'slow-2g'});
  connection.dispatchEvent(new Event('change'));
  expect(await getTypes()).toEqual(['wifi', '2g']);
  requestHost.mockRejectedValue(new TypeError());
  setOnline(false);
  window.dispatchEvent(new Event('offline'));
  expect(await getTypes()).toEqual(['wifi', '2g', 'none']);
  stop();
  setOnline(true);
  window.dispatchEvent(new Event('online'));
  expect(await getTypes()).toHaveLength(3);
});

const respondIn =
  (seconds: number) =>
  (_address: string, {signal}: {signal: AbortSignal}) =>
    new Promise((resolve, reject) => {
      setTimeout(resolve, seconds * 1000);
      signal.addEventListener('abort', reject);
    });

test('if the browser says "offline", the app counts as offline only if its server doesn’t respond either', async () => {
  requestHost.mockResolvedValue({status: 500});
  setOnline(false);
  const {stop, getTypes} = subscribe();
  expect(await getTypes()).toEqual(['other']);
  // The request may take up to 10 seconds. The next one starts 5 seconds later.
  requestHost.mockImplementation(respondIn(9));
  expect(await getTypes(14000)).toEqual(['other']);
  requestHost.mockImplementation(respondIn(60));
  expect(await getTypes(15000)).toEqual(['other', 'none']);
  setOnline(true);
  document.dispatchEvent(new Event('visibilitychange'));
  expect(await getTypes()).toHaveLength(3);
  stop();
});
