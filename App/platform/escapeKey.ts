type EscapeKey = {
  /**
   * Calls the listener when the user presses Escape, unless an open sheet or dialog handles the
   * key. Returns a function that removes the listener.
   */
  follow: (listener: () => void) => () => void;
};

/** Phones have the system's back button instead. */
export const escapeKey: EscapeKey = {follow: () => () => undefined};
