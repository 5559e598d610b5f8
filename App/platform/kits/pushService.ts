import {NativeEventEmitter, NativeModules} from 'react-native';
import {nativeCalls} from './nativeCalls';

type Configuration = {
  domain: string;
  endpointId: string;
  subscribeCustomerIfCreated: boolean;
  shouldCreateCustomer: boolean;
};

type InAppCallback = {
  getName: () => string;
  onInAppClick: (messageId: string, link: string) => void;
  onInAppDismissed: (messageId: string) => void;
};

const calls = nativeCalls<{
  registerInAppCallbacks: (names: string[]) => void;
  updateNotificationPermissionStatus: (isGranted: boolean) => void;
}>('Mindbox');

/**
 * The native module stores each event until the app listens, because a push message can start the
 * app.
 */
const listen = <Event>(name: string, listener: (event: Event) => void): void => {
  const {Mindbox} = NativeModules;
  if (Mindbox) {
    new NativeEventEmitter(Mindbox).addListener(name, listener);
  }
};

/** Push messages and in-app messages. There are none if the build lacks the native module. */
export const pushService = {
  initialize: async (configuration: Configuration): Promise<void> => {
    await NativeModules.Mindbox?.initialize?.(configuration);
  },

  registerInAppCallbacks: (callbacks: InAppCallback[]): void => {
    const find = (name: string) => callbacks.find(callback => callback.getName() === name);
    listen<{name: string; id: string; link: string}>('inAppClick', ({name, id, link}) =>
      find(name)?.onInAppClick(id, link),
    );
    listen<{name: string; id: string}>('inAppDismissed', ({name, id}) =>
      find(name)?.onInAppDismissed(id),
    );
    calls.registerInAppCallbacks(callbacks.map(callback => callback.getName()));
  },

  getDeviceUUID: (onUUID: (uuid: string) => void): void =>
    listen<{uuid: string}>('deviceUUID', ({uuid}) => onUUID(uuid)),

  /** `payload` is JSON or an empty string. */
  onPushClickReceived: (onClick: (link: string, payload: string) => void): void =>
    listen<{link: string; payload: string}>('pushClick', ({link, payload}) =>
      onClick(link, payload),
    ),

  updateNotificationPermissionStatus: (isGranted: boolean): void =>
    calls.updateNotificationPermissionStatus(isGranted),
};
