import {getShownRoutes} from 'App/helpers/navigation/navigationState';
import {loadFirstScreen} from './lazyScreen';
import {browserHistory} from './links/browserHistory';
import {AllScreens} from './registry';
import type {AnyGroup} from './screen';

/** The code of the page that an address leads to comes while the app itself is still being drawn. */
export const preloadFirstScreen = () => {
  const page = getShownRoutes(browserHistory.getStart()).at(-1);
  if (page) {
    const screens: AnyGroup = AllScreens;
    loadFirstScreen(screens[page.name]?.load);
  }
};
