import {useAppStore} from 'App/helpers/hooks/store';
import {rememberPage} from 'App/navigation/rememberPage';
import {showOffline} from 'App/store/stuff';
import {useEffect} from 'react';
import {setHandlers} from './handlersHandle';

export const loadHandlers = () => import('./handlerData');

let areLoaded = false;

/**
 * Lets blocks and sagas run handlers by name. The handlers load shortly after the start, or when
 * the first one is needed.
 */
export const HandlerContainer = () => {
  const store = useAppStore();
  useEffect(
    () =>
      setHandlers(async (handler, handlerProps) => {
        // Remember the page while the handlers load, so that a late handler doesn't interrupt a
        // user who has left it. Don't check the page if the handlers are already loaded: they run
        // at once, and the previous handler may have just opened another page.
        const isHere = areLoaded ? () => true : rememberPage();
        const loaded = await loadHandlers()
          .catch(loadHandlers)
          .catch(() => undefined);
        if (!loaded) {
          store.dispatch(showOffline());
        } else if (isHere() || loaded.isPageIndependent(handler)) {
          loaded.handlerAction(handler, handlerProps, store);
        }
        areLoaded = !!loaded;
      }),
    [store],
  );
  return null;
};
