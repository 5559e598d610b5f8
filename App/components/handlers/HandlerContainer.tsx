import {useAppStore} from 'App/helpers/hooks/store';
import {rememberPage} from 'App/navigation/rememberPage';
import {showOffline} from 'App/store/stuff';
import {useEffect} from 'react';
import {setHandlers} from './handlersHandle';

export const loadHandlers = () => import('./handlerData');

/** Once their code is there, several may run in a row, wherever the first one leads. */
let areLoaded = false;

/** Lets blocks and workers run handlers by their names. The handlers' code comes shortly after the start, or with the first of them. */
export const HandlerContainer = () => {
  const store = useAppStore();
  useEffect(
    () =>
      setHandlers(async (handler, handlerProps) => {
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
