import {installExpoGlobalPolyfill} from 'expo-modules-core/src/polyfill/dangerous-internal';

/** The video player needs the global `expo`. Expo itself installs it at the start only in development. */
installExpoGlobalPolyfill();
