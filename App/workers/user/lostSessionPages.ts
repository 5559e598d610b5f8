import type {Api} from 'App/api/Api';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, type userActions} from 'App/store/user';
import type {NavigationState} from '@react-navigation/native';
import {put, select, take} from 'typed-redux-saga';

const getKeys = ({routes}: NavigationState): string[] =>
  routes.flatMap(({key, state}) => [key, ...(state ? getKeys(state as NavigationState) : [])]);

/**
 * Removes the pages with these keys from the navigation state. Keeps the tabs and the first page of
 * each.
 */
const withoutPages = (state: NavigationState, keys: readonly string[]): NavigationState => {
  const routes = state.routes.map(route =>
    route.state ? {...route, state: withoutPages(route.state as NavigationState, keys)} : route,
  );
  if (state.type === 'tab') {
    return {...state, routes};
  }
  const keptRoutes = routes.filter(({key}, index) => index === 0 || !keys.includes(key));
  return {...state, routes: keptRoutes, index: keptRoutes.length - 1};
};

/**
 * After a lost session, the same user gets their open pages back. For another user these pages
 * close, because they contain what the previous user typed or selected. Pages opened during the
 * sign-in stay.
 */
export function* closePagesForOtherUser(
  _api: Api,
  {userId}: ReturnType<typeof userActions.sessionLost>,
) {
  const oldState = getInstance()?.getRootState();
  if (!userId || !oldState) {
    return;
  }
  // Check after every action whether a user has signed in, because there are many ways to do so.
  while (!(yield* select(selectUserID))) {
    yield* take();
  }
  const currentState = getInstance()?.getRootState();
  if (currentState && (yield* select(selectUserID)) !== userId) {
    yield* put(stuffActions.hideSwipeModal());
    getInstance()?.resetRoot(withoutPages(currentState, getKeys(oldState)));
  }
}
