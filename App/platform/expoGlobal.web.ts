import {installExpoGlobalPolyfill} from 'expo-modules-core/src/polyfill/dangerous-internal';

/** The video player needs the global `expo`. Builds for visitors leave out the import that installs it in others. */
installExpoGlobalPolyfill();
