import {useEffect, useState, useSyncExternalStore} from 'react';

let layers: readonly symbol[] = [];
const listeners = new Set<() => void>();

const setLayers = (next: typeof layers) => {
  layers = next;
  for (const tell of listeners) {
    tell();
  }
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Whether this layer lies over all others: a sheet is a window of its own, which nothing outside can cover. */
export const useIsTopmost = (isSheet: boolean) => {
  const [layer] = useState(() => Symbol('layer'));
  useEffect(() => {
    setLayers(isSheet ? [...layers, layer] : [layer, ...layers]);
    return () => setLayers(layers.filter(other => other !== layer));
  }, [layer, isSheet]);
  return useSyncExternalStore(subscribe, () => layers.at(-1) === layer);
};
