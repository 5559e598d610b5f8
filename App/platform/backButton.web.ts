import type {backButton as nativeBackButton} from './backButton';

let listeners: readonly (() => void)[] = [];
let tellOfChange: (() => void) | undefined;

const setListeners = (next: typeof listeners) => {
  listeners = next;
  tellOfChange?.();
};

export const backButton: typeof nativeBackButton = {
  follow: listener => {
    // The same function may listen twice.
    const own = () => listener();
    setListeners([...listeners, own]);
    return () => setListeners(listeners.filter(other => other !== own));
  },
};

/** For the browser's history, which alone learns of a press. */
export const backListeners = {
  areThere: () => listeners.length > 0,
  press: () => listeners.at(-1)?.(),
  /** Calls whenever one has come or gone. */
  follow: (onChange: () => void) => {
    tellOfChange = onChange;
    return () => {
      tellOfChange = undefined;
    };
  },
};
