import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent, logScreen, logScreenView} from 'App/analytics/logEvent';
import {YMetrica} from 'App/analytics/YMetrica';
import {getServicesInstance} from 'App/components/shell/servicesHandle';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {processLink} from 'App/helpers/links';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {openLink} from 'App/platform/openLink';
import {type QuickAction, quickActions} from 'App/platform/quickActions';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {
  NavigationContainer as Container,
  createNavigationContainerRef,
  DarkTheme,
  DefaultTheme,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import {type PropsWithChildren, useEffect, useLayoutEffect, useState} from 'react';
import {Platform} from 'react-native';
import {AppNavigator} from './AppNavigator';
import {getActionForLink} from './getActionForLink';
import {getLinkTarget} from './linkTarget';
import {getInstance, type NavigationHandle, type Params, setInstance} from './navigationHandle';
import {AllScreens} from './registry';
import {getRouteHome, isFlow} from './routeHome';
import {webAddress} from './webAddress';

const navigationRef = createNavigationContainerRef<ParamListBase>();

/** What shows before a screen has drawn itself. */
const LIGHT = {...DefaultTheme, colors: {...DefaultTheme.colors, background: Colors.white}};
const DARK = {...DarkTheme, colors: {...DarkTheme.colors, background: Colors.grey87}};

type Store = ReturnType<typeof useAppStore>;

/** The name under which a screen view is reported. */
const getScreenTitle = ({name = '', params}: ActiveRoute) => {
  const {title = '', path = ''} = (params ?? {}) as {title?: string; path?: string};
  return name === 'Catalog' ? `${title}${path && `(${path.split('.').at(-1)})`}` : name;
};

/** Into a tab, and on to a page there. In one step, a browser's back button would lose the page before. */
const goThroughTab = (openTab: () => void, goOn: () => void) => {
  if (Platform.OS === 'web') {
    openTab();
    setTimeout(goOn);
  } else {
    goOn();
  }
};

const createHandle = (store: Store): NavigationHandle => {
  const getCurrentRoute = (): ActiveRoute | undefined =>
    navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;

  const dispatchWhenReady = (action: Parameters<typeof navigationRef.dispatch>[0]) => {
    if (navigationRef.isReady()) {
      navigationRef.dispatch(action);
    }
  };

  const popTo = (name: string, params?: Params) => {
    const go = () => dispatchWhenReady(StackActions.popTo(name, params));
    if (name === 'Main' && params?.params) {
      goThroughTab(() => dispatchWhenReady(StackActions.popTo(name, {screen: params.screen})), go);
    } else {
      go();
    }
  };

  const navigate = (name: string, params?: Params) => {
    if (!navigationRef.isReady()) {
      return;
    }
    const home = getRouteHome(name, navigationRef.getRootState());
    if (home === 'on the way') {
      const go = () => navigationRef.navigate(name, params, {merge: true, pop: true});
      if (params?.screen && Constants.mainTabs.includes(name)) {
        goThroughTab(() => navigationRef.navigate(name), go);
      } else {
        go();
      }
    } else if (isFlow(home)) {
      navigationRef.navigate(home, {screen: name, params});
    } else if (home) {
      const inTab = name === home ? params : {screen: name, params, initial: false};
      popTo('Main', {screen: home, params: inTab});
    }
  };

  const push = (name: string, params?: Params) => {
    const isAtHand = getRouteHome(name, navigationRef.getRootState()) === 'on the way';
    if (isAtHand && !Constants.mainTabs.includes(name)) {
      dispatchWhenReady(StackActions.push(name, params));
    } else {
      navigate(name, params);
    }
  };

  const handle: NavigationHandle = {
    navigate,
    push,
    popTo,
    goBack: () => {
      const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
      if (canGoBack) {
        navigationRef.goBack();
      }
      return canGoBack;
    },
    setParams: params => {
      if (navigationRef.isReady()) {
        navigationRef.setParams(params);
      }
    },
    getCurrentRoute,
    handleRoutesLoad: (link, route, extraParams = {}) => {
      if (!navigationRef.isReady()) {
        return;
      }
      const target = getLinkTarget(link, route, extraParams, {
        currentScreen: handle.prevNavigationRef?.name,
        focusedRoute: getCurrentRoute()?.name,
        rootRoutes: navigationRef.getRootState()?.routeNames ?? [],
        isKnownRoute: name => Object.hasOwn(AllScreens, name),
        offers: store.getState().catalog.offers ?? [],
      });
      if (target.move === 'open outside') {
        openLink(processLink(target.name));
        return;
      }
      if (target.name === 'Info' || target.name === 'ContentScreens') {
        logEvent('resolver_links', {external: {URL: link}});
      }
      (target.move === 'push' ? push : navigate)(target.name, target.params);
      if (target.settlementId) {
        const city = {id: target.settlementId};
        setTimeout(
          () => store.dispatch(locationActions.setCityRequest({city, setResponseCity: true})),
          TimeDelay.delay1000,
        );
      }
    },
    handleRoutesError: link => dispatchWhenReady(getActionForLink(link)),
  };
  return handle;
};

/** Tells everybody who follows the screens that another one is shown. The first one reports itself. */
const trackScreen = (store: Store) => {
  const handle = getInstance();
  const route = handle?.getCurrentRoute();
  if (!handle || !route) {
    return;
  }
  const previous = handle.prevNavigationRef;
  handle.prevNavigationRef = route;
  MutableConstants.screens.activeScreen = route.key ?? '';
  if (!previous || route.key === previous.key) {
    return;
  }
  const {stuff} = store.getState();
  if (stuff.toastMessages.length) {
    store.dispatch(stuffActions.hideToastMessage());
  }
  if (stuff.snackbarData) {
    store.dispatch(stuffActions.hideSnackbar());
  }
  IvuAnalytics.handleCompleteTransition(route, previous);
  YMetrica.showScreen(route.name ?? '', (route.params as {title?: string})?.title ?? '');
  logScreenView(getScreenTitle(route));
  if (route.name !== previous.name) {
    logScreen(route.name ?? '');
  }
  getServicesInstance()?.checkOnBoarding(route.name ?? '');
};

const openQuickAction = ({type, userInfo}: QuickAction) => {
  logEvent('quickActionShortcut', {external: {shortcutType: type}});
  const [name = '', params = '{}'] = userInfo.url.split('|');
  getInstance()?.navigate(name, JSON.parse(params));
};

/** All screens, and what lies over them. */
export const NavigationContainer = ({children}: PropsWithChildren) => {
  const store = useAppStore();
  const isDarkMode = useIsDarkMode();
  const shouldOpenCamera = useAppSelector(({stuff}) => stuff.shouldOpenCamera);
  const [isReady, setIsReady] = useState(false);

  // Before the container says that it is ready.
  useLayoutEffect(() => {
    setInstance(createHandle(store));
    return () => setInstance(undefined);
  }, [store]);

  useEffect(() => (isReady ? quickActions.follow(openQuickAction) : undefined), [isReady]);

  useEffect(() => {
    const name = getInstance()?.getCurrentRoute()?.name;
    // The open camera asks again when it changes its mode; it must not forget where it was opened from.
    if (shouldOpenCamera && name !== 'SearchPhoto') {
      getInstance()?.navigate('SearchPhoto', {name});
    }
  }, [shouldOpenCamera]);

  return (
    <Container
      ref={navigationRef}
      theme={isDarkMode ? DARK : LIGHT}
      linking={webAddress}
      documentTitle={{formatter: () => 'Tavimart'}}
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
