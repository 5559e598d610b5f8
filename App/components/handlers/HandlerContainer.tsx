import {useAppStore} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/coerce';
import {rememberPage} from 'App/navigation/rememberPage';
import type {AppStore} from 'App/store/createStore';
import {showOffline} from 'App/store/stuff';
import {useEffect} from 'react';
import {setHandlers} from './handlersHandle';

export const loadHandlers = () => import('./handlerData');

let areLoaded = false;

/** Runs a handler. If the handlers aren't loaded yet, loads them first, with one retry. */
const runHandler = async (name: string, props: Fields | undefined, store: AppStore) => {
  // If the user leaves the page while the handlers load, a late handler must not interrupt them.
  // Loaded handlers run at once, so skip the check for them. Otherwise, a handler that opens
  // another page would stop the next one.
  const isHere = areLoaded ? () => true : rememberPage();
  const handlers = await loadHandlers()
    .catch(loadHandlers)
    .catch(() => undefined);
  if (!handlers) {
    store.dispatch(showOffline());
  } else if (isHere() || handlers.isPageIndependent(name)) {
    handlers.handlerAction(name, props, store);
  }
  areLoaded = !!handlers;
};

/**
 * Lets blocks and sagas run handlers by name. The handlers load shortly after the start, or when
 * the first one is needed.
 */
export const HandlerContainer = () => {
  const store = useAppStore();
  useEffect(() => {
    setHandlers((name, props) => runHandler(name, props, store));
  }, [store]);
  return null;
};
