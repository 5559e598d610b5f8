import {TimeDelay} from 'App/config/TimeDelay';
import {retry} from 'es-toolkit/function/retry';
import {type ComponentType, lazy, useState} from 'react';
import {loadDeferredStore} from './deferredStore';

/**
 * Creates a component whose code loads on its first render, or earlier if `load()` is called.
 * Without a connection, the component stays empty and retries until its code is loaded, because a
 * failed import would crash the whole app.
 */
export const lazyComponent = <Props extends object>(
  importPart: () => Promise<ComponentType<Props>>,
) => {
  let LoadedPart: ComponentType<Props> | undefined;
  let importPromise: Promise<{default: ComponentType<Props>}> | undefined;
  const load = () => {
    importPromise ??= retry(
      async () => {
        [LoadedPart] = await Promise.all([importPart(), loadDeferredStore()]);
        return {default: LoadedPart};
      },
      {delay: TimeDelay.delay2000},
    );
    return importPromise;
  };
  const LazyPart = lazy(load);
  return Object.assign(
    (props: Props) => {
      // Render loaded code directly, because `lazy` would still leave the component empty for a
      // third of a second.
      const [Part] = useState<ComponentType<Props>>(() => LoadedPart ?? LazyPart);
      return <Part {...props} />;
    },
    {load},
  );
};
