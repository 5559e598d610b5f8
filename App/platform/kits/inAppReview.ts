import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {isAvailableAsync, requestReview} from 'expo-store-review';
import {NativeModules} from 'react-native';

const {ruStore, appGallery} = Constants.installerNames;

/** The stores that have a review service of their own, if the app's native part knows it. */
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
 * Has the store that the app came from ask for a rating; whether it does is its own decision. Answers
 * whether the attempt counts for analytics. Never rejects.
 */
export const askForReview = async (): Promise<boolean> => {
  try {
    return await (SERVICES[deviceConfig.installerPackageName] ?? askDefault)();
  } catch {
    return false;
  }
};
