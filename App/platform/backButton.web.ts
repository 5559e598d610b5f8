import type {backButton as nativeBackButton} from './backButton';

let listeners: readonly (() => boolean)[] = [];
let tellOfChange: (() => void) | undefined;

const setListeners = (next: typeof listeners) => {
  listeners = next;
  // In a microtask: if another page has replaced the one that listened, `browserHistory.web.ts` notes that page first.
  queueMicrotask(() => tellOfChange?.());
};

export const backButton: typeof nativeBackButton = {
  follow: listener => {
    setListeners([...listeners, listener]);
    return () => setListeners(listeners.filter(other => other !== listener));
  },
};

/** For `browserHistory.web.ts`: a browser tells of its back button only by a change of its history. */
export const backListeners = {
  areThere: () => listeners.length > 0,
  press: () => listeners.findLast(listener => listener()),
  /** Calls whenever one has come or gone. */
  follow: (onChange: () => void) => {
    tellOfChange = onChange;
    return () => {
      tellOfChange = undefined;
    };
  },
};
