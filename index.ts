import 'App/platform/olderBrowsers';
import 'App/platform/expoGlobal';
import 'App/platform/scrolling/frameTurns';
import 'App/platform/browserControls';
import {App} from 'App/App';
import {registerRootComponent} from 'expo';
import {lazy} from 'react';
import {Platform} from 'react-native';

// Production builds exclude the component gallery.
const isComponentGallery =
  __DEV__ && Platform.OS === 'web' && window.location.pathname.startsWith('/components');

const start = () =>
  registerRootComponent(
    isComponentGallery ? lazy(() => import('./stories/gallery/ComponentGalleryPage')) : App,
  );

if (Platform.OS === 'web' && !document.hidden) {
  // Running the app's modules blocks the browser, so let it paint the splash screen first. A hidden
  // tab doesn't paint and would wait until the user looks at it.
  requestAnimationFrame(() => setTimeout(start));
} else {
  start();
}
