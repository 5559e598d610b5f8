import {Fragment} from 'react';

/** Stands around a screen that its stack presents. Only iPhones lay such a screen over the whole app. */
export const CoveringScreen = Fragment;

export const useIsAppCovered = () => false;
