import {createActions} from './actions';

/** The two halves of the app's start: before and after the manifest. They change no state. */
export const startupActions = createActions({
  startupApplication: () => undefined,
  startup: () => undefined,
});
