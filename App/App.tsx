import {lazy, Suspense} from 'react';
import {Platform, View} from 'react-native';

// A web build for visitors leaves the catalogue out: what it shares with the screens would load at the start.
const CataloguePage =
  __DEV__ && Platform.OS === 'web'
    ? lazy(() => import('../stories/catalogue/CataloguePage'))
    : undefined;

const isCatalogueAddress = () =>
  Platform.OS === 'web' && window.location.pathname.startsWith('/catalogue');

export const App = () =>
  CataloguePage && isCatalogueAddress() ? (
    <Suspense>
      <CataloguePage />
    </Suspense>
  ) : (
    <View testID="app" />
  );
