const told = new Set<string>();

/** Tells developers of a gap: what was asked for, and nobody does. */
export const warnOnce = (gap: string) => {
  if (__DEV__ && !told.has(gap)) {
    told.add(gap);
    console.warn(gap);
  }
};
