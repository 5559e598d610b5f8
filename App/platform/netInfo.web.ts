import type {NetInfoState} from '@react-native-community/netinfo';
import type {followNetwork as followNative, getNetwork as getNative} from './netInfo';

/** Only some browsers tell the kind of network. */
type Connection = EventTarget & {type?: string; effectiveType: string};

const getConnection = () => (navigator as {connection?: Connection}).connection;

const getState = () => {
  const {onLine: isConnected} = navigator;
  const {type = 'other', effectiveType = ''} = getConnection() ?? {};
  const details = {cellularGeneration: effectiveType.replace('slow-', '')};
  return {isConnected, type: isConnected ? type : 'none', details} as NetInfoState;
};

export const getNetwork: typeof getNative = async () => getState();

export const followNetwork: typeof followNative = listener => {
  const tell = () => listener(getState());
  const sources = [
    [window, 'online'],
    [window, 'offline'],
    [getConnection(), 'change'],
  ] as const;
  for (const [source, event] of sources) {
    source?.addEventListener(event, tell);
  }
  tell();
  return () => {
    for (const [source, event] of sources) {
      source?.removeEventListener(event, tell);
    }
  };
};
