import type {backButton as nativeBackButton} from './backButton';

let listeners: readonly (() => boolean)[] = [];
let onListenersChange: (() => void) | undefined;

const setListeners = (next: typeof listeners) => {
  listeners = next;
  // Wait for a microtask. If the listeners have changed because another page has opened,
  // `browserHistory.web.ts` must record the new page first.
  queueMicrotask(() => onListenersChange?.());
};

export const backButton: typeof nativeBackButton = {
  subscribe: listener => {
    setListeners([...listeners, listener]);
    return () => setListeners(listeners.filter(other => other !== listener));
  },
};

/**
 * Used by `browserHistory.web.ts`, because browsers report their back button only as a change of
 * the history.
 */
export const backListeners = {
  hasAny: () => listeners.length > 0,
  /** Calls the latest listener first, and the others until one of them handles the press. */
  press: () => listeners.findLast(listener => listener()),
  subscribe: (onChange: () => void) => {
    onListenersChange = onChange;
    return () => {
      onListenersChange = undefined;
    };
  },
};
