import {AppConfig} from 'App/config/AppConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import type {NetInfoState} from '@react-native-community/netinfo';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {subscribeToNetwork as followNative, getNetwork as getNative} from './netInfo';

/** Only some browsers report the type of network. */
type Connection = EventTarget & {type?: string; effectiveType: string};

const getConnection = () => (navigator as {connection?: Connection}).connection;

/**
 * Whether the app's own host responds. Any response proves that there is a connection, even an
 * error. The timeout is the same as for the shop's API.
 */
const isHostInReach = () =>
  fetch('/', {
    method: 'HEAD',
    cache: 'no-store',
    signal: AbortSignal.timeout(AppConfig.restApiDefaultTimeOut),
  }).then(
    () => true,
    () => false,
  );

/**
 * Checks the connection with a request if the browser says "offline", because behind some VPNs this
 * is wrong.
 */
export const getNetwork: typeof getNative = async () => {
  // Read `onLine` again, because the connection may return during the request.
  const isConnected = navigator.onLine || (await isHostInReach()) || navigator.onLine;
  const {type = 'other', effectiveType = ''} = (navigator.onLine && getConnection()) || {};
  const details = {cellularGeneration: effectiveType.replace('slow-', '')};
  return {isConnected, type: isConnected ? type : 'none', details} as NetInfoState;
};

export const subscribeToNetwork: typeof followNative = listener => {
  const subscription = new AbortController();
  const {signal} = subscription;
  let lastState: NetInfoState | undefined;
  let nextCheck: ReturnType<typeof setTimeout> | undefined;
  const check = async () => {
    clearTimeout(nextCheck);
    const state = await getNetwork();
    if (signal.aborted) {
      return;
    }
    // Check again later. A browser that is wrongly "offline" fires no event when the connection is
    // lost or returns.
    if (!navigator.onLine) {
      nextCheck = setTimeout(check, TimeDelay.delay5000);
    }
    if (!isEqual(state, lastState)) {
      lastState = state;
      listener(state);
    }
  };
  const sources = [
    [window, 'online'],
    [window, 'offline'],
    [getConnection(), 'change'],
    // Check when the page becomes visible again, because it misses events in the background.
    [document, 'visibilitychange'],
  ] as const;
  for (const [source, event] of sources) {
    source?.addEventListener(event, check, {signal});
  }
  check();
  return () => {
    subscription.abort();
    clearTimeout(nextCheck);
  };
};
