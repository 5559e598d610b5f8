import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQueryKey, selectQuery, selectSearchHint} from 'App/store/catalog/search';

/**
 * Loads hints for the text in the search field, and reloads them for another city, currency or user. The old hints
 * stay until the new ones arrive.
 */
export const useSearchHints = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const q = useAppSelector(selectQuery);
  const queryKey = useAppSelector(selectHintsQueryKey);
  const query = useAppSelector(selectSearchHint);

  const load = (atOnce?: boolean) => {
    dispatch(catalogActions.searchHintsRequest({q, queryKey, atOnce}));
  };
  const {data: hints, isCurrent, hasFailed} = useQuery(query, queryKey, load, !!q);

  // Retry automatically, because the hints of an earlier text may still be visible and have no
  // retry button.
  const isRetryDue = !!q && !!hints && hasFailed && isFocused;
  useRetryWhenOnline(isRetryDue ? () => load(true) : undefined);

  return {
    hints,
    loadedKey: query.loadedKey,
    isStale: !isCurrent,
    load: () => load(true),
  };
};
