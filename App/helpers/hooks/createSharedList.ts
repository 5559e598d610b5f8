import {useSyncExternalStore} from 'react';

/**
 * Creates a list outside React. Components anywhere in the app can add entries while they are
 * mounted, and other components subscribe to the list.
 */
export const createSharedList = <Entry>() => {
  let entries: readonly Entry[] = [];
  const listeners = new Set<() => void>();
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  const getEntries = () => entries;
  return {
    change: (getNext: (all: readonly Entry[]) => readonly Entry[]) => {
      entries = getNext(entries);
      for (const notify of listeners) {
        notify();
      }
    },
    useEntries: () => useSyncExternalStore(subscribe, getEntries),
  };
};
