import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {isAvailableAsync, requestReview} from 'expo-store-review';
import {NativeModules} from 'react-native';

const {ruStore, appGallery} = Constants.installerNames;

/**
 * Stores with their own review service. Each function returns whether analytics counts the attempt.
 */
const SERVICES: Partial<Record<string, () => Promise<boolean>>> = {
  [ruStore]: async () => {
    const {RuStoreReviewModule: service} = NativeModules;
    await service?.init();
    await service?.requestReviewFlow?.();
    return !!service;
  },
  [appGallery]: async () => {
    await NativeModules.HuaweiReviewModule?.showReview();
    // Analytics doesn't count attempts in this store.
    return false;
  },
};

const askDefault = async () => {
  const isAvailable = await isAvailableAsync();
  if (isAvailable) {
    await requestReview();
  }
  return isAvailable;
};

/**
 * Asks the store that the app came from to request a rating. The store decides whether to do so.
 * Returns whether analytics counts the attempt. Never rejects.
 */
export const askForReview = async (): Promise<boolean> => {
  try {
    return await (SERVICES[deviceConfig.installerPackageName] ?? askDefault)();
  } catch {
    return false;
  }
};
