import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectQuery} from 'App/store/catalog/search';
import {useEffect, useRef, useState} from 'react';

/**
 * Text of the search field. Typing re-renders only the field. The store gets the text after a short
 * pause, or when `save` is called. A query that is selected in the meantime replaces the text.
 */
export const useSearchText = () => {
  const {dispatch, getState} = useAppStore();
  const stored = useAppSelector(selectQuery);
  /** `storedBefore`: the stored query at the time of typing. */
  const [typed, setTyped] = useState<{text: string; storedBefore: string}>();
  const pending = useRef<typeof typed & {timer: ReturnType<typeof setTimeout>}>(undefined);

  const clearPending = () => {
    clearTimeout(pending.current?.timer);
    pending.current = undefined;
  };
  useEffect(() => () => clearTimeout(pending.current?.timer), []);

  const save = () => {
    const {text, storedBefore} = pending.current ?? {};
    clearPending();
    // Drop the text if another query was selected after it was typed.
    if (text !== undefined && storedBefore === selectQuery(getState())) {
      dispatch(catalogActions.setSearchQuery(text));
    }
    setTyped(undefined);
  };
  const change = (text: string) => {
    clearPending();
    const next = {text, storedBefore: selectQuery(getState())};
    setTyped(next);
    pending.current = {...next, timer: setTimeout(save, TimeDelay.delay200)};
  };
  // Show the typed text until the stored query changes.
  return {query: typed?.storedBefore === stored ? typed.text : stored, change, save};
};
