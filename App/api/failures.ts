import {reportCrash} from 'App/analytics/reportCrash';
import type {ApiResponse} from './ApiResponse';

type Listener = (response: ApiResponse) => void;

/** Refused requests that screens explain to the user: no sign of trouble. */
export const SKIP_FAILURE_STATUS: readonly (number | undefined)[] = [400, 401, 422];

const listeners = new Set<Listener>();

/** Calls the listener with every unexpected failure of the marketplace's services. Returns how to stop. */
export const subscribeToFailures = (listener: Listener): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

export const reportFailure = (response: ApiResponse): void => {
  if (response.ok || SKIP_FAILURE_STATUS.includes(response.status)) return;
  for (const listener of listeners) {
    try {
      listener(response);
    } catch (error) {
      reportCrash(error, 'API failure listener');
    }
  }
};
