type EscapeKey = {
  /**
   * Calls the listener when the user presses Escape, unless an open sheet or dialog handles the
   * key. Returns a function that removes the listener.
   */
  subscribe: (listener: () => void) => () => void;
};

/** Phones have the system's back button instead. */
export const escapeKey: EscapeKey = {subscribe: () => () => undefined};
