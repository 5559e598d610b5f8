import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQueryKey, selectQuery, selectSearchHint} from 'App/store/catalog/search';

/**
 * Loads hints for the text in the search field, and reloads them for another city, currency or
 * user. The old hints stay until the new ones arrive.
 */
export const useSearchHints = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const text = useAppSelector(selectQuery);
  const queryKey = useAppSelector(selectHintsQueryKey);
  const hintsQuery = useAppSelector(selectSearchHint);

  const load = (options?: {atOnce: boolean}) => {
    dispatch(catalogActions.searchHintsRequest({q: text, queryKey, ...options}));
  };
  const loadAtOnce = () => load({atOnce: true});
  const {data: hints, isCurrent, hasFailed} = useQuery(hintsQuery, queryKey, load, !!text);

  // Retry automatically, because the hints of an earlier text may still be visible and have no
  // retry button.
  const isRetryDue = !!text && !!hints && hasFailed && isFocused;
  useRetryWhenOnline(isRetryDue ? loadAtOnce : undefined);

  return {
    hints,
    loadedKey: hintsQuery.loadedKey,
    isStale: !isCurrent,
    load: loadAtOnce,
  };
};
