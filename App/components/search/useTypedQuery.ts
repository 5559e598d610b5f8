import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectQuery} from 'App/store/catalog/search';
import {useEffect, useRef, useState} from 'react';

/**
 * What stands in the search field. A letter is drawn at once, and alone: the rest of the app learns of it in
 * the next short pause, or when `save` is called.
 */
export const useTypedQuery = () => {
  const {dispatch} = useAppStore();
  const stored = useAppSelector(selectQuery);
  const [typed, setTyped] = useState<string>();
  const pending = useRef<{text: string; timer: ReturnType<typeof setTimeout>}>(undefined);

  const forget = () => {
    clearTimeout(pending.current?.timer);
    pending.current = undefined;
  };
  useEffect(() => () => clearTimeout(pending.current?.timer), []);

  const save = () => {
    const {text} = pending.current ?? {};
    forget();
    if (text !== undefined) {
      dispatch(catalogActions.setSearchQuery(text));
      setTyped(undefined);
    }
  };
  const change = (text: string) => {
    forget();
    setTyped(text);
    pending.current = {text, timer: setTimeout(save, TimeDelay.delay200)};
  };
  return {query: typed ?? stored, change, save};
};
