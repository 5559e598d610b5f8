import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {isEmoji} from 'App/helpers/text/texts';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQueryKey, selectSearchHint} from 'App/store/catalog/search';
import {readQuery} from 'App/store/query';
import {stuffActions} from 'App/store/stuff';
import size from 'es-toolkit/compat/size';
import {useEffect, useEffectEvent, useState} from 'react';

/**
 * Searches for the text in the search field once the hints for this text have loaded. If the hints
 * contain a page for the text, or only one item, opens this page or item. Otherwise
 * `onNavigateSearch` opens the list of results.
 */
export const useSubmitSearch = (onNavigateSearch?: (text: string) => void) => {
  const {dispatch, getState} = useAppStore();
  const queryKey = useAppSelector(selectHintsQueryKey);
  const {isLoading} = readQuery(useAppSelector(selectSearchHint), queryKey);
  /** Search that waits for its hints. */
  const [pendingSearch, setPendingSearch] = useState<{text: string; queryKey: string}>();
  const isWaiting = pendingSearch?.queryKey === queryKey;
  const isFocused = useIsScreenFocused();
  // If the user has left the screen, don't open anything.
  if (pendingSearch && !isFocused) {
    setPendingSearch(undefined);
  }

  /** Reads the latest state, because hints may have arrived since the last render. */
  const readHints = () => readQuery(selectSearchHint(getState()), selectHintsQueryKey(getState()));
  const openResult = (text: string) => {
    const {data, isCurrent} = readHints();
    const {manualRedirect, products = []} = (isCurrent && data) || {};
    const [item] = products;
    if (manualRedirect) {
      dispatch(stuffActions.openUrl(manualRedirect));
    } else if (item && products.length === 1) {
      const params = {itemId: item.id, itemSid: item.sid, pageType: 'item'};
      getInstance()?.navigate('TabSearch', {screen: 'ItemView', params});
    } else {
      onNavigateSearch?.(text);
    }
  };

  const finish = useEffectEvent(() => {
    if (pendingSearch && isWaiting && !isLoading) {
      setPendingSearch(undefined);
      openResult(pendingSearch.text);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the hints have loaded or failed
  useEffect(() => finish(), [pendingSearch, isLoading]);

  const submit = (typedText: string) => {
    const text = typedText.trim();
    const currentKey = selectHintsQueryKey(getState());
    const isTooShort = size(text) <= Constants.minSearchLength && !isEmoji(text);
    if (isTooShort || pendingSearch?.queryKey === currentKey) {
      return;
    }
    if (readHints().isCurrent) {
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
