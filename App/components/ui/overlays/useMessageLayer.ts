import {useEffect, useState, useSyncExternalStore} from 'react';

type Layer = {since: number};

let layers: readonly Layer[] = [];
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
const getLayers = () => layers;

/**
 * Tells which messages show in this layer. A sheet is a window of its own, which nothing outside can cover:
 * it shows what has come since it opened. Older ones stay below it, where they hide none of its buttons.
 */
export const useMessageLayer = (isSheet: boolean) => {
  const [layer] = useState(() => ({since: isSheet ? Date.now() : 0}));
  useEffect(() => {
    setLayers(isSheet ? [...layers, layer] : [layer, ...layers]);
    return () => setLayers(layers.filter(other => other !== layer));
  }, [layer, isSheet]);
  const all = useSyncExternalStore(subscribe, getLayers);
  return ({timestamp}: {timestamp: number}) =>
    all.findLast(({since}) => since <= timestamp) === layer;
};
