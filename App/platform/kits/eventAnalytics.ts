import {nativeCalls} from './nativeCalls';

/** The outside service that counts events by name; its parameters are flat. */
export const eventAnalytics = nativeCalls<{
  logEvent: (name: string, params?: Record<string, unknown>) => void;
  logScreenView: (screen: {screen_name: string; screen_class?: string}) => void;
  setUserProperty: (name: string, value: string) => void;
  setUserId: (id: string) => void;
}>('FirebaseAnalytics');
