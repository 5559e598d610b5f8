import {Fragment} from 'react';

/**
 * Wraps a screen that its stack presents as a modal. Does nothing here, because only iOS shows such
 * a screen over the whole app.
 */
export const CoveringScreen = Fragment;

export const useIsAppCovered = () => false;
