import type * as copies from './cachedFiles';

/** A browser's downloads belong to the user, and the files that he has chosen are forgotten with the page. */
const forgetNothing = () => undefined;

export const deleteDownloads: typeof copies.deleteDownloads = forgetNothing;
export const deletePickedFile: typeof copies.deletePickedFile = forgetNothing;
export const deletePickedFiles: typeof copies.deletePickedFiles = forgetNothing;
