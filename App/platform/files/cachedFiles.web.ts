import type * as copies from './cachedFiles';

/**
 * Browsers have nothing to delete: downloads belong to the user, and chosen files are gone when the
 * page closes.
 */
const forgetNothing = () => undefined;

export const deleteDownloads: typeof copies.deleteDownloads = forgetNothing;
export const deletePickedFile: typeof copies.deletePickedFile = forgetNothing;
export const deletePickedFiles: typeof copies.deletePickedFiles = forgetNothing;
