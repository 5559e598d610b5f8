type EscapeKey = {
  /** Calls when Escape is pressed and nothing lies over the page that it would close first. */
  follow: (listener: () => void) => () => void;
};

/** On phones the system's way back does the same. */
export const escapeKey: EscapeKey = {follow: () => () => undefined};
