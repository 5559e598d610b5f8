import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {isEmoji} from 'App/helpers/text/texts';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQueryKey, selectSearchHint} from 'App/store/catalog/search';
import {readQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import size from 'es-toolkit/compat/size';
import {useEffect, useEffectEvent, useState} from 'react';

const readHints = (state: RootState) =>
  readQuery(selectSearchHint(state), selectHintsQueryKey(state));

const useOpenResult = (onNavigateSearch?: (text: string) => void) => {
  const {dispatch, getState} = useAppStore();
  return (text: string) => {
    // Read the latest state, because hints may have arrived since the last render.
    const {data, isCurrent} = readHints(getState());
    const hints = isCurrent ? data : undefined;
    const items = hints?.products ?? [];
    const [item] = items;
    if (hints?.manualRedirect) {
      dispatch(stuffActions.openUrl(hints.manualRedirect));
    } else if (item && items.length === 1) {
      const params = {itemId: item.id, itemSid: item.sid, pageType: 'item'};
      getInstance()?.navigate('TabSearch', {screen: 'ItemView', params});
    } else {
      onNavigateSearch?.(text);
    }
  };
};

/**
 * Submits the text in the search field once its hints have loaded or failed. A page for this text,
 * or the only matching item, then opens directly instead of the list of results.
 */
export const useSubmitSearch = (onNavigateSearch?: (text: string) => void) => {
  const {dispatch, getState} = useAppStore();
  const queryKey = useAppSelector(selectHintsQueryKey);
  const {isLoading} = readQuery(useAppSelector(selectSearchHint), queryKey);
  /** Search that waits for its hints. */
  const [pendingSearch, setPendingSearch] = useState<{text: string; queryKey: string}>();
  const isWaiting = pendingSearch?.queryKey === queryKey;
  const openResult = useOpenResult(onNavigateSearch);
  const isFocused = useIsScreenFocused();
  // If the user has left the screen, don't open anything.
  if (pendingSearch && !isFocused) {
    setPendingSearch(undefined);
  }

  const openPendingResult = useEffectEvent(() => {
    if (pendingSearch && isWaiting && !isLoading) {
      setPendingSearch(undefined);
      openResult(pendingSearch.text);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the hints have loaded or failed
  useEffect(() => openPendingResult(), [pendingSearch, isLoading]);

  const submit = (typedText: string) => {
    const text = typedText.trim();
    const currentKey = selectHintsQueryKey(getState());
    const isTooShort = size(text) <= Constants.minSearchLength && !isEmoji(text);
    const isAlreadyPending = pendingSearch?.queryKey === currentKey;
    if (isTooShort || isAlreadyPending) {
      return;
    }
    if (readHints(getState()).isCurrent) {
      openResult(text);
    } else {
      dispatch(catalogActions.searchHintsRequest({q: text, queryKey: currentKey, atOnce: true}));
      setPendingSearch({text, queryKey: currentKey});
    }
  };
  return {
    submit,
    isSubmitting: isWaiting,
    /** Cancels a pending search. Call this when the text changes. */
    cancel: () => setPendingSearch(undefined),
  };
};
