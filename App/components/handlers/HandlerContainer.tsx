import {useAppStore} from 'App/helpers/hooks/store';
import {notePage} from 'App/navigation/notePage';
import {tellOffline} from 'App/store/stuff';
import {useEffect} from 'react';
import {setHandlers} from './handlersHandle';

export const loadHandlers = () => import('./handlerData');

/** Lets blocks and workers run handlers by their names. The handlers' code comes shortly after the start, or with the first of them. */
export const HandlerContainer = () => {
  const store = useAppStore();
  useEffect(
    () =>
      setHandlers(async (handler, handlerProps) => {
        const isHere = notePage();
        const loaded = await loadHandlers()
          .catch(loadHandlers)
          .catch(() => undefined);
        if (loaded) {
          if (isHere() || loaded.isForAnyPage(handler)) {
            loaded.handlerAction(handler, handlerProps, store);
          }
        } else {
          store.dispatch(tellOffline());
        }
      }),
    [store],
  );
  return null;
};
