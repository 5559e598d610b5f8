const told = new Set<string>();

/**
 * Warns developers about something that the app doesn't support, such as an unknown block type.
 * Each warning appears only once.
 */
export const warnOnce = (gap: string) => {
  if (__DEV__ && !told.has(gap)) {
    told.add(gap);
    console.warn(gap);
  }
};
