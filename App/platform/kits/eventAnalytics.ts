import {nativeCalls} from './nativeCalls';

/** External service that counts events by name. Event parameters can't be nested. */
export const eventAnalytics = nativeCalls<{
  logEvent: (name: string, params?: Record<string, unknown>) => void;
  logScreenView: (screen: {screen_name: string; screen_class?: string}) => void;
  setUserProperty: (name: string, value: string) => void;
  setUserId: (id: string) => void;
}>('FirebaseAnalytics');
