import {getShownRoutes, hasRoute} from 'App/helpers/navigation/navigationState';
import {closeOverlay, hasOverlay, observeOverlays} from 'App/navigation/overlays';
import {backListeners} from 'App/platform/backButton.web';
import type {NavigationState} from '@react-navigation/native';
import {omit} from 'es-toolkit/object/omit';
import type {browserHistory as nativeBrowserHistory} from './browserHistory';
import {getAddress, getPagesBelow, getStateFromPath, type Route, type State} from './webAddress';

const getLocation = () => window.location.pathname + window.location.search;
const getPlace = () => Number(window.history.state?.place ?? 0);
const isSecondEntry = () => !!window.history.state?.isSecondEntry;
/** Returns the pages for the current URL. After a reload, this includes the pages below. */
const readLocation = () => getStateFromPath(getLocation(), window.history.state?.below);

const getKeys = (state?: State) => getShownRoutes(state).map(({key}) => key);
const getPageKey = (state?: State) => getKeys(state).at(-1);

const countOverTabs = ({routes: [, ...covering]}: State) =>
  covering.reduce((count, {state}) => count + (state?.routes.length ?? 1), 0);

/**
 * Finds the open page that a route describes. Routes from a URL have no key, so compare names. If
 * such a route has params, it is a new page, even if a page with its name is open.
 */
const findOpenRoute = (current: State | undefined, route: Route) =>
  current?.routes.find(({key, name}) =>
    route.key ? key === route.key : name === route.name && !route.params,
  );

/**
 * Removes the params that tell a tab or flow which page to open. Otherwise, it would open that page
 * again when it is shown again.
 */
const removeTarget = (route: Route): Route =>
  route.state && route.params
    ? {...route, params: omit(route.params as Record<string, unknown>, ['screen', 'params'])}
    : route;

/** Selects a tab in the current state of the tabs. The other tabs keep their pages. */
const selectTab = (current: State, tab?: Route): State => ({
  ...current,
  index: current.routes.findIndex(({name}) => name === tab?.name),
  routes: current.routes.map(route => (route.name === tab?.name ? tab : removeTarget(route))),
  history: [{type: 'route', key: tab?.key}],
});

/**
 * Returns a state that shows an earlier page again, and keeps everything else as it is now: the
 * other tabs, and the params that screens have set.
 */
export const restoreState = (earlier: State, current?: State): State => {
  const visibleIndex = earlier.index ?? earlier.routes.length - 1;
  const routes = earlier.routes.slice(0, visibleIndex + 1).map((route, index) => {
    const openRoute = findOpenRoute(current, route);
    const restoredRoute = {...route, ...openRoute};
    if (index === visibleIndex && route.state) {
      restoredRoute.state = restoreState(route.state, openRoute?.state);
    }
    return removeTarget(restoredRoute);
  });
  if (current?.type === 'tab') {
    return selectTab(current, routes[visibleIndex]);
  }
  // Return a complete state if all routes have keys. React Navigation applies an incomplete state
  // only with the next render. A page that sets its params before that would undo the change.
  const isComplete = routes.every(({key}) => key);
  return {...(isComplete && current), index: visibleIndex, routes};
};

/** How long a sheet may stay visible after it was asked to close, in milliseconds. */
const CLOSING_TIME = 500;

/**
 * Position of the current page in the browser's history. `getStart` already sets it, because the
 * user may press "back" before `attach` is called.
 */
let place = 0;

/**
 * Adds an entry to the browser's history for each page that the user sees, so "back" returns to the
 * previous page, whichever tab it is in. While a sheet or dialog is open, or a component listens to
 * "back", the page has a second entry. "Back" then closes the sheet and stays on the page. A reload
 * closes the sheet, so `public/index.html` then goes back to the first entry.
 */
export const browserHistory: typeof nativeBrowserHistory = {
  getStart: () => {
    place = getPlace();
    return readLocation() as ReturnType<typeof nativeBrowserHistory.getStart>;
  },
  attach: container => {
    /**
     * States of the pages, by their position in the browser's history. Pages from before a reload
     * are missing.
     */
    const visits: (State | undefined)[] = [];
    /**
     * Whether the user has pressed anything yet. If a page adds history entries before the first
     * press, the browser's "back" skips them all.
     */
    let isPressed = false;
    /**
     * Whether the user has come here with "back" or "forward", and has pressed nothing since.
     * During this time, don't add a second entry for a sheet: it would disable the browser's
     * "forward".
     */
    let isRevisited = false;
    /** Ends the current `goTo`. Undefined if the app isn't moving through the history. */
    let arrive: (() => void) | undefined;

    const goTo = (target: number) =>
      new Promise<void>(resolve => {
        // If the browser doesn't change the page, continue anyway. Otherwise, all later changes
        // would wait forever.
        const timer = setTimeout(() => arrive?.(), 1000);
        arrive = () => {
          clearTimeout(timer);
          arrive = undefined;
          place = getPlace();
          resolve();
        };
        window.history.go(target - getPlace() - Number(isSecondEntry()));
      });

    /** Stores the current page in the current entry of the browser's history, or in a new one. */
    const write = (state: State, {isNew = false} = {}) => {
      const {before, inTab} = window.history.state ?? {};
      const address = getAddress(state);
      if (isNew) {
        place++;
        visits.splice(place);
      }
      const entry = {
        place,
        // URL of the previous entry.
        before: isNew ? getLocation() : before,
        below: getPagesBelow(state),
        // Entry to return to when all pages on top of the tabs have closed.
        inTab: countOverTabs(state) ? inTab : {place, address},
        isSecondEntry: !isNew && isSecondEntry(),
      };
      // A page that opens from a sheet replaces the second entry.
      const change = isNew && !isSecondEntry() ? 'pushState' : 'replaceState';
      window.history[change](entry, '', address);
      visits[place] = state;
    };

    /**
     * Updates the URL after the second entry was left. If a selection in a sheet has changed the
     * page, only the second entry has the new URL.
     */
    const updateAddress = () => {
      const shown = visits[place];
      if (shown) {
        write(shown);
      }
    };

    /**
     * Returns the position of the last entry whose page is still open. Negative if there is none.
     */
    const findLastOpen = (state: State) => {
      let lastOpen = place;
      while (visits[lastOpen] && !hasRoute(state, getPageKey(visits[lastOpen]))) {
        lastOpen--;
      }
      if (visits[lastOpen]) {
        return lastOpen;
      }
      // The pages of entries from before a reload are unknown. But if no page except the current
      // one covers the tabs, the last open entry is that of the tabs.
      const {inTab} = window.history.state ?? {};
      return countOverTabs(state) <= 1 && inTab?.place < lastOpen ? inTab.place : lastOpen;
    };

    /** Whether the entry at this position shows the current page. */
    const isEntryOf = (state: State, position: number) => {
      const visit = visits[position];
      if (visit) {
        return getPageKey(visit) === getPageKey(state);
      }
      // The entry is from before a reload, so its page is unknown. Compare URLs instead. They are
      // only stored for the previous entry (`before`) and for the tabs (`inTab`).
      const {before, inTab} = window.history.state ?? {};
      const address = position === inTab?.place ? inTab.address : position === place - 1 && before;
      return address === getAddress(state);
    };

    /** Updates the browser's history after the state of the navigation has changed. */
    const record = async () => {
      const state = container.getRootState() as State;
      const lastKey = getPageKey(visits[place]);
      // This is still the same page: only its params have changed, or a navigator inside it has
      // just mounted.
      if (!lastKey || getKeys(state).includes(lastKey)) {
        write(state);
        return;
      }
      const lastOpen = findLastOpen(state);
      const isBack = isEntryOf(state, lastOpen);
      const target = isBack ? lastOpen : lastOpen + 1;
      // After a sign-out, none of the visited pages is open.
      const haveAllClosed = lastOpen < 0 && place > 0;
      // After a checkout, several pages have closed at once.
      const haveSeveralClosed = isBack && target < place - 1;
      if (target < place) {
        // Some pages have closed. Go back to the last open one, so that the entry of the new page
        // replaces theirs. Before the first press, overwrite one of their entries instead, because
        // "back" would skip a new entry.
        await goTo(Math.max(isPressed ? lastOpen : target, 0));
      }
      write(state, {isNew: target > place});
      if ((haveAllClosed || haveSeveralClosed) && isPressed) {
        // A new entry clears the "forward" history, so that nobody can return to a finished
        // checkout or to the pages of the previous user.
        addSecondEntry();
        await updateSecondEntry();
      }
    };

    /** Adds a second entry for the current page. This clears the browser's "forward" history. */
    const addSecondEntry = () =>
      window.history.pushState({...window.history.state, isSecondEntry: true}, '');

    /** Adds or removes the second entry, depending on whether "back" must close something first. */
    const updateSecondEntry = async () => {
      const isNeeded = isPressed && (hasOverlay() || backListeners.hasAny());
      if (isNeeded && !isRevisited && !isSecondEntry()) {
        addSecondEntry();
      } else if (!isNeeded && isSecondEntry()) {
        await goTo(place);
        updateAddress();
      }
    };

    // Moving through the history takes time, so run the changes one after another.
    let changes = Promise.resolve();
    const inTurn = (change: () => Promise<void>) => () => {
      changes = changes.then(change, change);
    };
    const recordInTurn = inTurn(record);
    const updateSecondEntryInTurn = inTurn(updateSecondEntry);

    const handlePress = ({altKey, metaKey}: MouseEvent | KeyboardEvent) => {
      // Ignore Alt and Meta, because browsers use them in shortcuts for "forward".
      if ((!isPressed || isRevisited) && !altKey && !metaKey) {
        isPressed = true;
        isRevisited = false;
        updateSecondEntryInTurn();
      }
    };

    const handlePopState = () => {
      if (arrive) {
        arrive();
        return;
      }
      // If the page has two entries, "back" goes from the second to the first. Both have the same
      // `place`.
      const isBack = getPlace() === place ? !isSecondEntry() : getPlace() === place - 1;
      const isCovered = hasOverlay();
      if (isCovered) {
        closeOverlay();
      }
      const isHandled = isBack && (isCovered || !!backListeners.press());
      // Once the sheet has had time to close, check whether the page needs a second entry again:
      // the sheet may have stayed open, or "back" may have to close something else.
      setTimeout(updateSecondEntryInTurn, CLOSING_TIME);
      if (getPlace() === place) {
        updateAddress();
        return;
      }
      if (isHandled) {
        // The app has handled "back", but the browser has left the page, because the second entry
        // was missing or skipped. Return to the page.
        const returned = goTo(place);
        inTurn(() => returned)();
        return;
      }
      const previousPlace = place;
      place = getPlace();
      // `isRevisited` prevents second entries. The app's first page still needs one for a sheet.
      // Otherwise, "back" would leave the app instead of closing the sheet.
      isRevisited = place > 0;
      const current = container.getRootState() as State;
      if (!visits[place] && getAddress(readLocation()) === getAddress(current)) {
        // After a reload, a page without a URL can't be restored. Its entry leads to the page
        // below, which is already open. Skip the entry. Otherwise, "back" would seem to do nothing.
        write(current);
        window.history.go(Math.sign(place - previousPlace));
        return;
      }
      const next = restoreState(visits[place] ?? readLocation(), current);
      container.resetRoot(next as NavigationState);
    };

    const stop = container.addListener('state', recordInTurn);
    const stopFollowingOverlays = observeOverlays(updateSecondEntryInTurn);
    const stopFollowingListeners = backListeners.subscribe(updateSecondEntryInTurn);
    const listening = new AbortController();
    const {signal} = listening;
    window.addEventListener('popstate', handlePopState, {signal});
    window.addEventListener('click', handlePress, {signal, capture: true});
    window.addEventListener('keydown', handlePress, {signal, capture: true});
    if (getPlace() === place) {
      recordInTurn();
    } else {
      handlePopState();
    }
    return () => {
      stop();
      stopFollowingOverlays();
      stopFollowingListeners();
      listening.abort();
    };
  },
};
