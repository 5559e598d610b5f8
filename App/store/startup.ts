import {createActions} from './actions';

/**
 * The app starts in two steps: `startupApplication` before the manifest has loaded, and `startup`
 * afterwards. No reducer handles these actions.
 */
export const startupActions = createActions({
  startupApplication: () => undefined,
  startup: () => undefined,
});
