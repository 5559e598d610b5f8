import type {NetInfoState} from '@react-native-community/netinfo';
import {callNative} from './kits/nativeCalls';
import {getNetwork} from './netInfo';

/** Whether the device uses a VPN. False if this is unknown. */
export const detectVPN = (): Promise<boolean> => callNative('NetworkStatus', 'detectVPN');

/**
 * Returns "none", "vpn", the generation of a mobile network, such as "4g", or the type of another
 * network.
 */
export const getConnectionType = async (state?: NetInfoState): Promise<string> => {
  // Without a connection, Android may report the type "unknown".
  if (state?.isConnected === false) {
    return 'none';
  }
  if (await detectVPN()) {
    return 'vpn';
  }
  const {type, details} = state ?? (await getNetwork());
  return type === 'cellular' ? String(details.cellularGeneration) : type;
};
