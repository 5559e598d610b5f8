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
/** After a reload, too, a page lies over those that it was opened from. */
const readLocation = () => getStateFromPath(getLocation(), window.history.state?.below);

const getKeys = (state?: State) => getShownRoutes(state).map(({key}) => key);

const countOverTabs = ({routes: [, ...over]}: State) =>
  over.reduce((count, {state}) => count + (state?.routes.length ?? 1), 0);

/** What comes from an address has no key: a tab or its first page is the one that is there, a page with params another. */
const findSame = (now: State | undefined, route: Route) =>
  now?.routes.find(({key, name}) =>
    route.key ? key === route.key : name === route.name && !route.params,
  );

/** A tab or a flow that is shown again would go once more where it had been sent. */
const forgetErrand = (route: Route): Route =>
  route.state && route.params
    ? {...route, params: omit(route.params as Record<string, unknown>, ['screen', 'params'])}
    : route;

/** Shows a page again, and leaves all else as it is now: the other tabs, and what screens have put into their params. */
export const restoreState = (then: State, now?: State): State => {
  const shownPlace = then.index ?? then.routes.length - 1;
  const routes = then.routes.slice(0, shownPlace + 1).map((route, place) => {
    const same = findSame(now, route);
    const isShown = place === shownPlace && route.state;
    const shown = {...route, ...same, ...(isShown && {state: restoreState(isShown, same?.state)})};
    return forgetErrand(shown);
  });
  if (now?.type !== 'tab') {
    // Half a state holds only once it is drawn: a page that sets its params until then would undo it.
    const isWhole = routes.every(({key}) => key);
    return {...(isWhole && now), index: shownPlace, routes};
  }
  const shown = routes[shownPlace];
  return {
    ...now,
    index: now.routes.findIndex(({name}) => name === shown?.name),
    routes: now.routes.map(route => (route.name === shown?.name ? shown : forgetErrand(route))),
    history: [{type: 'route', key: shown?.key}],
  };
};

/** How long a sheet that has been asked to close may still be seen. */
const CLOSING_TIME = 500;

/** Where the page shown stands in the browser's history. "Back" may be pressed before `follow`, too. */
let place = 0;

/**
 * One entry in the browser's history for each page shown, in the order in which they were seen:
 * "back" shows the page before, whichever tab it is in. While a sheet or a dialog is open, or a part of the
 * app listens to "back", the page has a second entry: what lies over it closes first.
 * `public/index.html` leaves that entry after a reload.
 */
export const browserHistory: typeof nativeBrowserHistory = {
  getStart: () => {
    place = getPlace();
    return readLocation() as ReturnType<typeof nativeBrowserHistory.getStart>;
  },
  follow: container => {
    /** By their places in the browser's history; what was shown before a reload isn't known. */
    const visits: (State | undefined)[] = [];
    /** A browser's "back" passes by all entries of a page that has added one before anything was pressed there. */
    let isPressed = false;
    /** A step through the history has led here, and nothing was pressed since: "forward" must still lead on. */
    let isRevisited = false;
    let arrive: (() => void) | undefined;

    const goTo = (target: number) =>
      new Promise<void>(resolve => {
        // A browser that doesn't go would hold up all that follows.
        const timer = setTimeout(() => arrive?.(), 1000);
        arrive = () => {
          clearTimeout(timer);
          arrive = undefined;
          place = getPlace();
          resolve();
        };
        window.history.go(target - getPlace() - Number(isSecondEntry()));
      });

    const write = (state: State, isNew: boolean) => {
      const {before, inTab} = window.history.state ?? {};
      const address = getAddress(state);
      if (isNew) {
        place++;
        visits.splice(place);
      }
      const entry = {
        place,
        before: isNew ? getLocation() : before,
        below: getPagesBelow(state),
        // Where one gets back to once all that lies over the tabs has closed.
        inTab: countOverTabs(state) ? inTab : {place, address},
        isSecondEntry: !isNew && isSecondEntry(),
      };
      // A page that is opened from a sheet takes its place.
      const change = isNew && !isSecondEntry() ? 'pushState' : 'replaceState';
      window.history[change](entry, '', address);
      visits[place] = state;
    };

    /** A choice in a sheet may have changed the page below, while the second entry was there to tell. */
    const renewAddress = () => {
      const shown = visits[place];
      if (shown) {
        write(shown, false);
      }
    };

    const record = async () => {
      const state = container.getRootState() as State;
      const keys = getKeys(state);
      const lastKey = getKeys(visits[place]).at(-1);
      // Navigators appear one after the other, and give their routes keys: until then it is the same page.
      if (!lastKey || keys.includes(lastKey)) {
        write(state, false);
        return;
      }
      // Pages that have been closed can't be gone back to.
      let open = place;
      while (visits[open] && !hasRoute(state, getKeys(visits[open]).at(-1))) {
        open--;
      }
      const {before, inTab} = window.history.state ?? {};
      if (!visits[open] && countOverTabs(state) <= 1 && inTab?.place < open) {
        // Of what was shown before a reload, all that lay over the tabs has closed, or all but the lowest page.
        open = inTab.place;
      }
      const address = open === inTab?.place ? inTab.address : open === place - 1 && before;
      const isBack = visits[open]
        ? getKeys(visits[open]).at(-1) === keys.at(-1)
        : address === getAddress(state);
      const target = isBack ? open : open + 1;
      // None of the pages seen are open after a sign-out.
      const isOver = (open < 0 && place > 0) || (isBack && target < place - 1);
      if (target < place) {
        // From there another page is a new entry, if it may be: nobody gets forward to what has closed on the way to it.
        await goTo(Math.max(isPressed ? open : target, 0));
      }
      write(state, target > place);
      if (isOver && isPressed) {
        // Nobody gets forward to a checkout that has ended, or to what another user had open.
        addSecondEntry();
        await keepSecondEntry();
      }
    };

    /** All that could be gone forward to is gone by it. */
    const addSecondEntry = () =>
      window.history.pushState({...window.history.state, isSecondEntry: true}, '');

    const keepSecondEntry = async () => {
      const isNeeded = isPressed && (hasOverlay() || backListeners.areThere());
      if (isNeeded && !isRevisited && !isSecondEntry()) {
        addSecondEntry();
      } else if (!isNeeded && isSecondEntry()) {
        await goTo(place);
        renewAddress();
      }
    };

    let changes = Promise.resolve();
    const inTurn = (change: () => Promise<void>) => () => {
      changes = changes.then(change, change);
    };
    const recordInTurn = inTurn(record);
    const keepSecondEntryInTurn = inTurn(keepSecondEntry);

    const notePress = ({altKey, metaKey}: MouseEvent | KeyboardEvent) => {
      // With these keys a browser goes forward.
      if ((!isPressed || isRevisited) && !altKey && !metaKey) {
        isPressed = true;
        isRevisited = false;
        keepSecondEntryInTurn();
      }
    };

    const travel = () => {
      if (arrive) {
        arrive();
        return;
      }
      const isBack = getPlace() === place ? !isSecondEntry() : getPlace() === place - 1;
      const hasCover = hasOverlay();
      if (hasCover) {
        closeOverlay();
      }
      const isTaken = isBack && (hasCover || !!backListeners.press());
      // It may stay open, or show another page of its own.
      setTimeout(keepSecondEntryInTurn, CLOSING_TIME);
      if (getPlace() === place) {
        renewAddress();
        return;
      }
      if (isTaken) {
        // Without a second entry the browser has left the page, as it has where it passed by the first.
        const isBackThere = goTo(place);
        inTurn(() => isBackThere)();
        return;
      }
      const before = place;
      place = getPlace();
      // Without an entry of the app's own below, "back" would leave it at once.
      isRevisited = place > 0;
      const now = container.getRootState() as State;
      if (!visits[place] && getAddress(readLocation()) === getAddress(now)) {
        // After a reload a step without an address leads to the one below, which is there already.
        write(now, false);
        window.history.go(Math.sign(place - before));
        return;
      }
      const next = restoreState(visits[place] ?? readLocation(), now);
      container.resetRoot(next as NavigationState);
    };

    const stop = container.addListener('state', recordInTurn);
    const stopFollowingCovers = observeOverlays(keepSecondEntryInTurn);
    const stopFollowingListeners = backListeners.follow(keepSecondEntryInTurn);
    const listening = new AbortController();
    const {signal} = listening;
    window.addEventListener('popstate', travel, {signal});
    window.addEventListener('click', notePress, {signal, capture: true});
    window.addEventListener('keydown', notePress, {signal, capture: true});
    if (getPlace() === place) {
      recordInTurn();
    } else {
      travel();
    }
    return () => {
      stop();
      stopFollowingCovers();
      stopFollowingListeners();
      listening.abort();
    };
  },
};
