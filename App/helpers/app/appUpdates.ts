/*
 * Compares the installed version with the store's and picks the link of the store that the app
 * came from. Both read `deviceConfig` at call time.
 */
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';

const {installerNames} = Constants;

type StoreLinks = {
  appStore?: string;
  googlePlay?: string;
  appGallery?: string;
  ruStore?: string;
};

export const getStoreLink = (links?: StoreLinks | null): string | null => {
  const linksByInstaller: Record<string, string | undefined> = {
    [installerNames.appstore]: links?.appStore,
    [installerNames.googlePlay]: links?.googlePlay,
    [installerNames.appGallery]: links?.appGallery,
    [installerNames.ruStore]: links?.ruStore,
  };
  return linksByInstaller[deviceConfig.installerPackageName] ?? null;
};

/**
 * Anything but three groups of digits means that no update is needed.
 */
const VERSION = /^\d+\.\d+\.\d+$/;

const toNumbers = (version: string): number[] =>
  version.split('.').map(part => Number.parseInt(part, 10) || 0);

export const checkNeedUpdated = (storeVersion?: string | null): boolean => {
  if (!storeVersion || !VERSION.test(storeVersion)) {
    return false;
  }
  const installed = toNumbers(deviceConfig.appVersion);
  // The first part that differs decides: 612.10.0 against 612.9.0 gives 0, 1, 0, so 1 is found.
  // Equal versions give undefined.
  const firstDifference = toNumbers(storeVersion)
    .map((part, index) => part - (installed[index] ?? 0))
    .find(Boolean);
  return (firstDifference ?? 0) > 0;
};
