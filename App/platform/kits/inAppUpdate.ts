import type {AppManifest} from 'App/api/records/app';
import {deviceConfig} from 'App/config/deviceConfig';
import {NativeModules} from 'react-native';

/** Offers an update inside the Android app. Does nothing if the build lacks the native module. */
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

/** For developers: asks RuStore for an update, even if the app came from another store. */
export const offerRuStoreUpdate = () => NativeModules.RuStoreInAppUpdateModule?.getUpdate?.();
