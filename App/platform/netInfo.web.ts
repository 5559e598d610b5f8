import {AppConfig} from 'App/config/AppConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import type {NetInfoState} from '@react-native-community/netinfo';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {subscribeToNetwork as followNative, getNetwork as getNative} from './netInfo';

/** Only some browsers tell the kind of network. */
type Connection = EventTarget & {type?: string; effectiveType: string};

const getConnection = () => (navigator as {connection?: Connection}).connection;

/** Any answer of the app's own host proves a connection, even an error. It may take as long as the shop's answers. */
const isHostInReach = () =>
  fetch('/', {
    method: 'HEAD',
    cache: 'no-store',
    signal: AbortSignal.timeout(AppConfig.restApiDefaultTimeOut),
  }).then(
    () => true,
    () => false,
  );

/** Behind some VPNs a browser says "offline", though everything comes. */
export const getNetwork: typeof getNative = async () => {
  // The connection may come back while the host is asked.
  const isConnected = navigator.onLine || (await isHostInReach()) || navigator.onLine;
  const {type = 'other', effectiveType = ''} = (navigator.onLine && getConnection()) || {};
  const details = {cellularGeneration: effectiveType.replace('slow-', '')};
  return {isConnected, type: isConnected ? type : 'none', details} as NetInfoState;
};

export const subscribeToNetwork: typeof followNative = listener => {
  const following = new AbortController();
  const {signal} = following;
  let known: NetInfoState | undefined;
  let nextLook: ReturnType<typeof setTimeout> | undefined;
  const look = async () => {
    clearTimeout(nextLook);
    const state = await getNetwork();
    if (signal.aborted) {
      return;
    }
    // A browser that is wrongly "offline" fires no event when the connection is lost, or is back.
    if (!navigator.onLine) {
      nextLook = setTimeout(look, TimeDelay.delay5000);
    }
    if (!isEqual(state, known)) {
      known = state;
      listener(state);
    }
  };
  const sources = [
    [window, 'online'],
    [window, 'offline'],
    [getConnection(), 'change'],
    // Events get lost while the app is away.
    [document, 'visibilitychange'],
  ] as const;
  for (const [source, event] of sources) {
    source?.addEventListener(event, look, {signal});
  }
  look();
  return () => {
    following.abort();
    clearTimeout(nextLook);
  };
};
