import type {backButton as nativeBackButton} from './backButton';

let listeners: readonly (() => boolean)[] = [];
let tellOfChange: (() => void) | undefined;

const setListeners = (next: typeof listeners) => {
  listeners = next;
  // A page that takes the place of one which listened is noted first.
  queueMicrotask(() => tellOfChange?.());
};

export const backButton: typeof nativeBackButton = {
  follow: listener => {
    setListeners([...listeners, listener]);
    return () => setListeners(listeners.filter(other => other !== listener));
  },
};

/** For the browser's history, which alone learns of a press. */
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
