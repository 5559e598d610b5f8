import {createSharedList} from 'App/helpers/hooks/createSharedList';
import {useEffect, useState} from 'react';

const layers = createSharedList<{since: number}>();

/**
 * Tells which messages show in this layer. A sheet is a window of its own, which nothing outside can cover:
 * it shows what has come since it opened. Older ones stay below it, where they hide none of its buttons.
 */
export const useMessageLayer = (isSheet: boolean) => {
  const [layer] = useState(() => ({since: isSheet ? Date.now() : 0}));
  useEffect(() => {
    layers.change(all => (isSheet ? [...all, layer] : [layer, ...all]));
    return () => layers.change(all => all.filter(other => other !== layer));
  }, [layer, isSheet]);
  const all = layers.useEntries();
  return ({timestamp}: {timestamp: number}) =>
    all.findLast(({since}) => since <= timestamp) === layer;
};
