import {installExpoGlobalPolyfill} from 'expo-modules-core/src/polyfill/dangerous-internal';

/** Installs the global `expo` for the video player. Expo itself only does this in development. */
installExpoGlobalPolyfill();
