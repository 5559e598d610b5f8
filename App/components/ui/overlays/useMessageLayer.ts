import {createSharedList} from 'App/helpers/hooks/createSharedList';
import {useEffect, useState} from 'react';

const layers = createSharedList<{since: number}>();

/**
 * Returns a function that says whether this layer shows a message. The app is the lowest layer, and
 * each sheet or `CoveringScreen` adds one. New messages appear in the top layer, because it covers
 * the others. Older messages stay below, so that they don't hide a sheet's buttons.
 */
export const useMessageLayer = (isSheet: boolean) => {
  const [layer] = useState(() => ({since: isSheet ? Date.now() : 0}));
  useEffect(() => {
    // Keep the layers sorted by `since`: first the app, then the sheets in the order in which they
    // opened.
    layers.change(all => (isSheet ? [...all, layer] : [layer, ...all]));
    return () => layers.change(all => all.filter(other => other !== layer));
  }, [layer, isSheet]);
  const all = layers.useEntries();
  // Choose the layer that was on top when the message arrived. If it has closed since, choose the
  // next one below.
  return ({timestamp}: {timestamp: number}) =>
    all.findLast(({since}) => since <= timestamp) === layer;
};
