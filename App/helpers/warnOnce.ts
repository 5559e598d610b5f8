const shownWarnings = new Set<string>();

/**
 * Warns developers about something that the app doesn't support, such as an unknown block type.
 * Each warning appears only once.
 */
export const warnOnce = (message: string) => {
  if (__DEV__ && !shownWarnings.has(message)) {
    shownWarnings.add(message);
    console.warn(message);
  }
};
