/** Phones begin to read a window at its heading. */
export const labelledByHeading = {};
