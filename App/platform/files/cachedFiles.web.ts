import type * as copies from './cachedFiles';

/**
 * Browsers have nothing to delete: downloads belong to the user, and chosen files are gone when the
 * page closes.
 */
const deleteNothing = () => undefined;

export const deleteDownloads: typeof copies.deleteDownloads = deleteNothing;
export const deletePickedFile: typeof copies.deletePickedFile = deleteNothing;
export const deletePickedFiles: typeof copies.deletePickedFiles = deleteNothing;
