import {TimeDelay} from 'App/config/TimeDelay';
import {retry} from 'es-toolkit/function/retry';
import {type ComponentType, lazy} from 'react';

/**
 * A part of a screen whose code comes when it is first drawn. Without a connection its place stays
 * empty, and the code is asked for again until it comes: a failed load would end the whole app.
 */
export const lazyPart = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => ({default: await retry(load, {delay: TimeDelay.delay2000})}));
