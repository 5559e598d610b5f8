/*
 * Passes events, screen views and user data to the analytics kit, after converting event
 * parameters with `objectToObject` and a numeric user id to a string.
 */
import {eventAnalytics} from 'App/platform/kits/eventAnalytics';
import {objectToObject} from './objectToObject';

export const FirebaseAnalytics = {
  logEvent: (name: string, params?: object): void =>
    eventAnalytics.logEvent(name, params && objectToObject(params)),

  logScreenView: (screen_name: string, screen_class?: string): void =>
    eventAnalytics.logScreenView({screen_name, screen_class}),

  setUserProperty: (name: string, value: string): void =>
    eventAnalytics.setUserProperty(name, value),

  setUserId: (id: string | number): void => eventAnalytics.setUserId(String(id)),
};
