import type {AppManifest} from 'App/api/records/app';
import {deviceConfig} from 'App/config/deviceConfig';
import {NativeModules} from 'react-native';

/** Offers an update inside the app, through the store that it came from. Without the native part nothing is offered. */
export const offerUpdate = ({
  androidUpdateEnable,
  androidUpdateType = 1,
  isAvailableUpdateRuStore,
}: AppManifest) => {
  const {RuStoreInAppUpdateModule, RNInAppUpdateModule} = NativeModules;
  if (deviceConfig.isIOS || !androidUpdateEnable) {
    return;
  }
  if (deviceConfig.isRuStore && isAvailableUpdateRuStore && RuStoreInAppUpdateModule?.getUpdate) {
    RuStoreInAppUpdateModule.getUpdate();
  } else {
    RNInAppUpdateModule?.getUpdate?.(androidUpdateType, () => undefined);
  }
};

/** For trying it out: asks RuStore, wherever the app came from. */
export const offerRuStoreUpdate = () => NativeModules.RuStoreInAppUpdateModule?.getUpdate?.();
