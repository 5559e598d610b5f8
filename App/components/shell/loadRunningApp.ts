/*
 * Defers loading `RunningApp` by handing its dynamic import to `loadOnce` as a function.
 */
import {loadOnce} from 'App/helpers/loadOnce';

export const loadRunningApp = loadOnce(() => import('./RunningApp'));
