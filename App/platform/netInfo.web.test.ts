/** @jest-environment jsdom */
import {followNetwork} from './netInfo.web';
import {getConnectionType} from './networkStatus';

test('a way from Wi-Fi over a slow network into a tunnel is followed, until nobody listens', async () => {
  const connection = Object.assign(new EventTarget(), {type: 'wifi', effectiveType: '4g'});
  Object.defineProperty(navigator, 'connection', {value: connection});
  const states: Parameters<Parameters<typeof followNetwork>[0]>[0][] = [];
  const stop = followNetwork(state => states.push(state));
  Object.assign(connection, {type: 'cellular', effectiveType: 'slow-2g'});
  connection.dispatchEvent(new Event('change'));
  Object.defineProperty(navigator, 'onLine', {value: false});
  window.dispatchEvent(new Event('offline'));
  stop();
  window.dispatchEvent(new Event('online'));
  expect(await Promise.all(states.map(getConnectionType))).toEqual(['wifi', '2g', 'none']);
});
