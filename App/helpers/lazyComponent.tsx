import {TimeDelay} from 'App/config/TimeDelay';
import {retry} from 'es-toolkit/function/retry';
import {type ComponentType, lazy, useState} from 'react';
import {loadDeferredStore} from './deferredStore';

/**
 * A part of a screen whose code comes when it is first drawn, or ahead of that by `load()`. Without a
 * connection its place stays empty, and the code is asked for again until it comes: a failed load would
 * end the whole app.
 */
export const lazyComponent = <Props extends object>(
  importPart: () => Promise<ComponentType<Props>>,
) => {
  let Loaded: ComponentType<Props> | undefined;
  let loading: Promise<{default: ComponentType<Props>}> | undefined;
  const load = () => {
    loading ??= retry(
      async () => {
        [Loaded] = await Promise.all([importPart(), loadDeferredStore()]);
        return {default: Loaded};
      },
      {delay: TimeDelay.delay2000},
    );
    return loading;
  };
  const Loading = lazy(load);
  return Object.assign(
    (props: Props) => {
      // What is there needs no `lazy`, which leaves its place empty for a third of a second even then.
      const [Part] = useState<ComponentType<Props>>(() => Loaded ?? Loading);
      return <Part {...props} />;
    },
    {load},
  );
};
