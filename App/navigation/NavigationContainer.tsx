import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent, logScreen, logScreenView} from 'App/analytics/logEvent';
import {YMetrica} from 'App/analytics/YMetrica';
import {getServicesInstance} from 'App/components/shell/servicesHandle';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {closeModals} from 'App/platform/closeModals';
import {type QuickAction, quickActions} from 'App/platform/quickActions';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {
  NavigationContainer as Container,
  createNavigationContainerRef,
  DarkTheme,
  DefaultTheme,
  type ParamListBase,
} from '@react-navigation/native';
import {type PropsWithChildren, useEffect, useLayoutEffect, useState} from 'react';
import {AppNavigator} from './AppNavigator';
import {createHandle} from './createHandle';
import {focusRestorer} from './focusRestorer';
import {browserHistory} from './links/browserHistory';
import {getInstance, setInstance} from './navigationHandle';
import type {RouteName} from './routes';

const navigationRef = createNavigationContainerRef<ParamListBase>();

/** Themes whose background is visible until a screen has rendered. */
const LIGHT = {...DefaultTheme, colors: {...DefaultTheme.colors, background: Colors.white}};
const DARK = {...DarkTheme, colors: {...DarkTheme.colors, background: Colors.grey87}};

type Store = ReturnType<typeof useAppStore>;

const getNameForAnalytics = ({name, params}: ActiveRoute) => {
  const {title = '', path = ''} = (params ?? {}) as {title?: string; path?: string};
  return name === 'Catalog' ? `${title}${path && `(${path.split('.').at(-1)})`}` : (name ?? '');
};

const getDocumentTitle = (options?: {title?: string}, route?: {params?: object}) =>
  [(route?.params as {title?: string})?.title || options?.title, 'Tavimart']
    .filter(Boolean)
    .join(' – ');

/**
 * Whether a message belongs to the previous screen. A message that has appeared within the last
 * half second belongs to the new screen.
 */
const isOfPreviousScreen = (message?: {timestamp: number}) =>
  !!message && Date.now() - message.timestamp > TimeDelay.delay500;

const hideOldMessages = ({dispatch, getState}: Store) => {
  const {toastMessages, snackbarData} = getState().stuff;
  if (isOfPreviousScreen(toastMessages[0])) {
    dispatch(stuffActions.hideToastMessage());
  }
  if (isOfPreviousScreen(snackbarData)) {
    dispatch(stuffActions.hideSnackbar());
  }
};

/** Reports a page to all analytics except the marketplace's own. */
const reportToAnalytics = (route: ActiveRoute, previous: ActiveRoute) => {
  const {name = '', params} = route;
  YMetrica.showScreen(name, (params as {title?: string})?.title ?? '');
  logScreenView(getNameForAnalytics(route));
  // Crash reports contain only route names, so skip another page of the same route.
  if (name !== previous.name) {
    logScreen(name);
  }
};

/** Stores the key of the current page for the sagas. */
const setActiveScreen = (key = '') => {
  const {screens} = MutableConstants;
  screens.activeScreen = key;
  // If the browser's "forward" button has reopened a closed page, the page has the same key as
  // before. So it no longer counts as closed.
  if (screens.lastCleared === key) {
    screens.lastCleared = '';
  }
};

const trackScreen = (store: Store) => {
  const handle = getInstance();
  const route = handle?.getCurrentRoute();
  if (!handle || !route) {
    return;
  }
  const previous = handle.prevNavigationRef;
  handle.prevNavigationRef = route;
  setActiveScreen(route.key);
  if (route.key === previous?.key) {
    return;
  }
  IvuAnalytics.handleCompleteTransition(route, previous);
  // The first page is only reported to the marketplace's own analytics.
  if (!previous) {
    return;
  }
  store.dispatch(stuffActions.pageShown());
  hideOldMessages(store);
  reportToAnalytics(route, previous);
  getServicesInstance()?.checkOnBoarding(route.name ?? '');
};

const openQuickAction = async ({type, userInfo}: QuickAction) => {
  logEvent('quickActionShortcut', {external: {shortcutType: type}});
  const [name, params] = userInfo.url.split('|') as [RouteName, string];
  await closeModals();
  getInstance()?.navigate(name, JSON.parse(params));
};

/**
 * Opens the camera screen after the permission request. `shouldOpenCamera` stays false for claims,
 * which open their own camera.
 */
const useCameraRequest = (store: Store) => {
  const shouldOpenCamera = useAppSelector(({stuff}) => stuff.shouldOpenCamera);
  useEffect(() => {
    const name = getInstance()?.getCurrentRoute()?.name;
    // Don't navigate if the camera is already open and only changes its mode. Otherwise, `name`
    // would no longer be the screen that has opened the camera.
    if (shouldOpenCamera && name !== 'SearchPhoto') {
      const isBox = store.getState().stuff.isBoxBarcode || undefined;
      getInstance()?.navigate('SearchPhoto', {name, isBox});
    }
  }, [shouldOpenCamera, store]);
};

/** Renders all screens. `children` can cover them, for example sheets and messages. */
export const NavigationContainer = ({children}: PropsWithChildren) => {
  const store = useAppStore();
  const isDarkMode = useIsDarkMode();
  const [isReady, setIsReady] = useState(false);
  const [initialState] = useState(browserHistory.getStart);

  // Use a layout effect, so that the handle exists when `onReady` calls `trackScreen`.
  useLayoutEffect(() => {
    setInstance(createHandle(navigationRef, store));
    return () => setInstance(undefined);
  }, [store]);

  useEffect(() => (isReady ? browserHistory.attach(navigationRef) : undefined), [isReady]);
  useEffect(() => (isReady ? focusRestorer.attach(navigationRef) : undefined), [isReady]);
  useEffect(() => (isReady ? quickActions.subscribe(openQuickAction) : undefined), [isReady]);
  useCameraRequest(store);

  return (
    <Container
      ref={navigationRef}
      theme={isDarkMode ? DARK : LIGHT}
      initialState={initialState}
      documentTitle={{formatter: getDocumentTitle}}
      onReady={() => {
        trackScreen(store);
        setIsReady(true);
      }}
      onStateChange={() => trackScreen(store)}
    >
      <AppNavigator />
      {children}
    </Container>
  );
};
