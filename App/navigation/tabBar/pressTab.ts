import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {StackActions} from '@react-navigation/native';

type Refresh = () => void;

/**
 * Callbacks that the first screen of a tab sets in its params. Pressing the selected tab calls them
 * to reload the screen.
 */
export type TabRootRefreshParams = {
  refreshCart?: Refresh;
  refresh?: Refresh;
  refreshProfile?: Refresh;
};

const REFRESH: Record<string, keyof TabRootRefreshParams> = {
  TabCart: 'refreshCart',
  TabWish: 'refresh',
  TabProfile: 'refreshProfile',
};

/**
 * Opens a tab. If it is already open, goes back to its first screen. If that screen is already
 * visible, reloads it, except for the tabs that `REFRESH` doesn't contain.
 */
export const pressTab = (navigation: BottomTabBarProps['navigation'], tab: string) => {
  const {routes, index} = navigation.getState();
  const route = routes.find(({name}) => name === tab);
  if (!route) {
    return;
  }
  navigation.emit({type: 'tabPress', target: route.key, canPreventDefault: true});
  if (route !== routes[index]) {
    navigation.navigate(tab, undefined, {merge: true});
    return;
  }
  const callbackName = REFRESH[route.name];
  const isFirstScreenVisible = !route.state?.index;
  if (callbackName && isFirstScreenVisible) {
    const params = route.state?.routes[0]?.params as TabRootRefreshParams | undefined;
    params?.[callbackName]?.();
    return;
  }
  // `tabPress` already makes the tab's own stack go back to its first screen. `popTo` only closes
  // pages that cover the tabs.
  navigation.dispatch(StackActions.popTo('Main', {screen: route.name, initial: false}));
};
