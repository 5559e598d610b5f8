import {useSyncExternalStore} from 'react';

/** A list that parts of the app join while they are there, wherever they stand, and that others follow. */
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
      for (const tell of listeners) {
        tell();
      }
    },
    useEntries: () => useSyncExternalStore(subscribe, getEntries),
  };
};
