import type {NetInfoState} from '@react-native-community/netinfo';
import {askNative} from './kits/nativeCalls';
import {getNetwork} from './netInfo';

/** Whether the device's traffic goes through a VPN; "no" where nothing can tell. */
export const detectVPN = (): Promise<boolean> => askNative('NetworkStatus', 'detectVPN');

/** "none", "vpn", the generation of a cellular connection such as "4g", or the kind of network. */
export const getConnectionType = async (state?: NetInfoState): Promise<string> => {
  // Without a connection Android may give the type "unknown".
  if (state?.isConnected === false) {
    return 'none';
  }
  if (await detectVPN()) {
    return 'vpn';
  }
  const {type, details} = state ?? (await getNetwork());
  return type === 'cellular' ? String(details.cellularGeneration) : type;
};
