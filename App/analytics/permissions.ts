import {adIdentifier} from 'App/platform/adIdentifier';
import {pushPermission} from 'App/platform/kits/pushPermission';
import {IvuAnalytics} from './IvuAnalytics';

/** Asks whether push messages may be shown. */
export const requestMessagingPermission = async (
  callback?: (isGranted: boolean) => void,
): Promise<boolean> => {
  const isGranted = await pushPermission.request();
  callback?.(isGranted);
  return isGranted;
};

/** Whether push messages may be shown now. */
export const checkPermissionStatus = (): Promise<boolean> => pushPermission.check();

/** Asks for the advertising identifier. Answers whether the user could be asked; whoever waits goes on either way. */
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
