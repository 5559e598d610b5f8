/** Phones read out a window's heading by themselves. */
export const namedByHeading = {};
