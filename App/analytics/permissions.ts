import {adIdentifier} from 'App/platform/adIdentifier';
import {pushPermission} from 'App/platform/kits/pushPermission';
import {IvuAnalytics} from './IvuAnalytics';

export const requestMessagingPermission = async (
  callback?: (isGranted: boolean) => void,
): Promise<boolean> => {
  const isGranted = await pushPermission.request();
  callback?.(isGranted);
  return isGranted;
};

/** Whether the app may currently show push messages. */
export const checkPermissionStatus = (): Promise<boolean> => pushPermission.check();

/**
 * Asks the user for permission to read the advertising identifier. Returns false if the request
 * fails. `callback` runs in any case.
 */
export const requestAdIdentifierPermission = async (callback?: () => void): Promise<boolean> => {
  const wasAsked = await adIdentifier.requestPermission().then(
    () => true,
    () => false,
  );
  if (wasAsked) {
    IvuAnalytics.readIdfa();
  }
  callback?.();
  return wasAsked;
};
