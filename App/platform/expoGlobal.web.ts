import {installExpoGlobalPolyfill} from 'expo-modules-core/src/polyfill/dangerous-internal';

/** Builds for visitors leave out the import that does this in others; the video player can't do without. */
installExpoGlobalPolyfill();
