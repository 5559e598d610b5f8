import {getShownRoutes} from 'App/helpers/navigation/navigationState';
import {loadFirstScreen} from './lazyScreen';
import {browserHistory} from './links/browserHistory';
import {AllScreens} from './registry';
import type {AnyGroup} from './screen';

/** Loads the code of the screen that the URL points to, while the app itself is still starting. */
export const preloadFirstScreen = () => {
  const page = getShownRoutes(browserHistory.getStart()).at(-1);
  if (page) {
    const screens: AnyGroup = AllScreens;
    loadFirstScreen(screens[page.name]?.load);
  }
};
