import type {Api} from 'App/api/Api';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, type userActions} from 'App/store/user';
import type {NavigationState} from '@react-navigation/native';
import {put, select, take} from 'typed-redux-saga';

const getKeys = ({routes}: NavigationState): string[] =>
  routes.flatMap(({key, state}) => [key, ...(state ? getKeys(state as NavigationState) : [])]);

/** The tabs stay, and the first page of each. */
const withoutPages = (state: NavigationState, keys: readonly string[]): NavigationState => {
  const isTabs = state.type === 'tab';
  const routes = state.routes
    .filter(({key}, place) => isTabs || !place || !keys.includes(key))
    .map(route =>
      route.state ? {...route, state: withoutPages(route.state as NavigationState, keys)} : route,
    );
  return {...state, routes, index: isTabs ? state.index : routes.length - 1};
};

/**
 * Whoever has lost his session finds the pages that he had open when he is back. For anybody else they close: what was typed,
 * chosen or looked at there isn't his. Those that he has opened on his way in stay.
 */
export function* closePagesForNewUser(
  _api: Api,
  {userId}: ReturnType<typeof userActions.sessionLost>,
) {
  const left = getInstance()?.getRootState();
  if (!userId || !left) {
    return;
  }
  // By whichever way somebody comes in.
  while (!(yield* select(selectUserID))) {
    yield* take();
  }
  const now = getInstance()?.getRootState();
  if (now && (yield* select(selectUserID)) !== userId) {
    yield* put(stuffActions.hideSwipeModal());
    getInstance()?.resetRoot(withoutPages(now, getKeys(left)));
  }
}
