import {TimeDelay} from 'App/config/TimeDelay';
import {retry} from 'es-toolkit/function/retry';
import {type ComponentType, use} from 'react';

/**
 * A part of a screen whose code comes when it is first drawn, or ahead of that by `load()`: then it is
 * there at once. Without a connection its place stays empty, and the code is asked for again until it
 * comes: a failed load would end the whole app.
 */
export const lazyPart = <Props extends object>(importPart: () => Promise<ComponentType<Props>>) => {
  let loading: Promise<void> | undefined;
  let Loaded: ComponentType<Props> | undefined;
  const load = () => {
    loading ??= retry(importPart, {delay: TimeDelay.delay2000}).then(Part => {
      Loaded = Part;
    });
    return loading;
  };
  return Object.assign(
    (props: Props) => {
      if (!Loaded) {
        use(load());
      }
      return Loaded && <Loaded {...props} />;
    },
    {load},
  );
};
