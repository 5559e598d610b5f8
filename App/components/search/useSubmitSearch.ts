import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {isEmoji} from 'App/helpers/text/texts';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQueryKey, selectSearchHint} from 'App/store/catalog/search';
import {stuffActions} from 'App/store/stuff';
import size from 'es-toolkit/compat/size';
import {useEffect, useEffectEvent, useState} from 'react';

/**
 * Searches for what stands in the search field. Its hints know whether a page of its own or a single item
 * answers it; everything else is for `onNavigateSearch`, which opens the list. So a search that is faster
 * than its hints waits for them.
 */
export const useSubmitSearch = (onNavigateSearch?: (q: string) => void) => {
  const {dispatch, getState} = useAppStore();
  const queryKey = useAppSelector(selectHintsQueryKey);
  const isAsking = !!useAppSelector(selectSearchHint).pendingKey;
  const [submitted, setSubmitted] = useState<{q: string; queryKey: string}>();
  const isWaiting = submitted?.queryKey === queryKey;
  const isFocused = useIsScreenFocused();
  // Whoever has left isn't waiting any more.
  if (submitted && !isFocused) {
    setSubmitted(undefined);
  }

  const open = (q: string) => {
    const {loadedKey, data} = selectSearchHint(getState());
    const isOfQuery = loadedKey === selectHintsQueryKey(getState());
    const {manualRedirect, products = []} = (isOfQuery && data) || {};
    const [item] = products;
    if (manualRedirect) {
      dispatch(stuffActions.openUrl(manualRedirect));
    } else if (item && products.length === 1) {
      const params = {itemId: item.id, itemSid: item.sid, pageType: 'item'};
      getInstance()?.navigate('TabSearch', {screen: 'ItemView', params});
    } else {
      onNavigateSearch?.(q);
    }
  };

  const finish = useEffectEvent(() => {
    if (submitted && isWaiting && !isAsking) {
      setSubmitted(undefined);
      open(submitted.q);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the end of the question is the reason
  useEffect(() => finish(), [submitted, isAsking]);

  const submit = (text: string) => {
    const q = text.trim();
    const currentKey = selectHintsQueryKey(getState());
    if (
      submitted?.queryKey === currentKey ||
      (size(q) <= Constants.minSearchLength && !isEmoji(q))
    ) {
      return;
    }
    if (selectSearchHint(getState()).loadedKey === currentKey) {
      open(q);
    } else {
      dispatch(catalogActions.searchHintsRequest({q, queryKey: currentKey, atOnce: true}));
      setSubmitted({q, queryKey: currentKey});
    }
  };
  return {
    submit,
    isSubmitting: isWaiting,
    /** Whoever types on wants something else. */
    cancel: () => setSubmitted(undefined),
  };
};
