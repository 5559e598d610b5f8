/** Phones need no label, because their screen readers start at the heading of a modal. */
export const labelledByHeading = {};
