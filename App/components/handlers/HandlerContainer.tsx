import {useAppStore} from 'App/helpers/hooks/store';
import {notePage} from 'App/navigation/notePage';
import {tellOffline} from 'App/store/stuff';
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
        const isHere = areLoaded ? () => true : notePage();
        const loaded = await loadHandlers()
          .catch(loadHandlers)
          .catch(() => undefined);
        if (!loaded) {
          store.dispatch(tellOffline());
        } else if (isHere() || loaded.isForAnyPage(handler)) {
          loaded.handlerAction(handler, handlerProps, store);
        }
        areLoaded = !!loaded;
      }),
    [store],
  );
  return null;
};
