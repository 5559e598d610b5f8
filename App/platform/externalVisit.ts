/**
 * Does nothing, because real servers notice which URL an external page has opened. Only the sample
 * shop has to be told.
 */
export const reportVisit = (_address: string): void => undefined;
