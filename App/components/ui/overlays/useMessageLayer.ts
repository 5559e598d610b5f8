import {createSharedList} from 'App/helpers/hooks/createSharedList';
import {useEffect, useState} from 'react';

const layers = createSharedList<{since: number}>();

/**
 * Returns a function that says whether a message appears in this layer: the app or a sheet. Nothing
 * outside a sheet can cover it, so the sheet shows the messages that arrive while it is open. Older
 * messages stay behind the sheet, where they don't hide its buttons.
 */
export const useMessageLayer = (isSheet: boolean) => {
  const [layer] = useState(() => ({since: isSheet ? Date.now() : 0}));
  useEffect(() => {
    // Sorted by `since`, so the app comes first.
    layers.change(all => (isSheet ? [...all, layer] : [layer, ...all]));
    return () => layers.change(all => all.filter(other => other !== layer));
  }, [layer, isSheet]);
  const all = layers.useEntries();
  return ({timestamp}: {timestamp: number}) =>
    all.findLast(({since}) => since <= timestamp) === layer;
};
