import 'App/platform/olderBrowsers';
import 'App/platform/expoGlobal';
import 'App/platform/scrolling/frameTurns';
import 'App/platform/browserControls';
import {App} from 'App/App';
import {registerRootComponent} from 'expo';
import {lazy} from 'react';
import {Platform} from 'react-native';

// Production builds exclude the component gallery.
const isCatalogue =
  __DEV__ && Platform.OS === 'web' && window.location.pathname.startsWith('/components');

const start = () =>
  registerRootComponent(
    isCatalogue ? lazy(() => import('./stories/gallery/ComponentGalleryPage')) : App,
  );

if (Platform.OS === 'web' && !document.hidden) {
  // The page's splash is drawn first: running the app's modules holds the browser up. A page in a
  // hidden tab draws nothing, and would wait until somebody looks.
  requestAnimationFrame(() => setTimeout(start));
} else {
  start();
}
