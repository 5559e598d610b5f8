import type * as copies from './deviceCopies';

/** A browser's downloads belong to the user, and the files that he has chosen are forgotten with the page. */
const forgetNothing = () => undefined;

export const forgetRemoteFiles: typeof copies.forgetRemoteFiles = forgetNothing;
export const forgetPickedFile: typeof copies.forgetPickedFile = forgetNothing;
export const forgetPickedFiles: typeof copies.forgetPickedFiles = forgetNothing;
