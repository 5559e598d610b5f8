import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectQuery} from 'App/store/catalog/search';
import {useEffect, useRef, useState} from 'react';

/** `storedBefore`: the query that the store had when the user typed the text. */
type TypedText = {text: string; storedBefore: string};

/**
 * Text of the search field. Typing re-renders only the field. The store gets the text after a short
 * pause, or when `save` is called. A query that is selected in the meantime replaces the text.
 */
export const useSearchText = () => {
  const {dispatch, getState} = useAppStore();
  const stored = useAppSelector(selectQuery);
  const [typed, setTyped] = useState<TypedText>();
  /** Typed text that the store doesn't have yet. */
  const unsaved = useRef<TypedText>(undefined);
  const saveTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(saveTimer.current), []);

  const save = () => {
    clearTimeout(saveTimer.current);
    const {text, storedBefore} = unsaved.current ?? {};
    unsaved.current = undefined;
    // Drop the text if another query was selected after it was typed.
    if (text !== undefined && storedBefore === selectQuery(getState())) {
      dispatch(catalogActions.setSearchQuery(text));
    }
    setTyped(undefined);
  };
  const change = (text: string) => {
    const next = {text, storedBefore: selectQuery(getState())};
    setTyped(next);
    unsaved.current = next;
    clearTimeout(saveTimer.current);
    saveTimer.current = setTimeout(save, TimeDelay.delay200);
  };
  // Show the typed text until the stored query changes.
  return {query: typed?.storedBefore === stored ? typed.text : stored, change, save};
};
