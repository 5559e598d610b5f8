import type * as copies from './deviceCopies';

/** What a browser has downloaded is the user's, and what he has chosen goes with the page. */
const forgetNothing = () => undefined;

export const forgetRemoteFiles: typeof copies.forgetRemoteFiles = forgetNothing;
export const forgetPickedFile: typeof copies.forgetPickedFile = forgetNothing;
export const forgetPickedFiles: typeof copies.forgetPickedFiles = forgetNothing;
