/**
 * Tells the sample shop which URL an external page has opened. Real servers notice this themselves.
 */
export const reportVisit = (_address: string): void => undefined;
