import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQueryKey, selectQuery, selectSearchHint} from 'App/store/catalog/search';
import {hasFailedFor} from 'App/store/query';

/**
 * Hints for what stands in the search field, in step with the city, the currency and the user. Older ones
 * stay until the newer come.
 */
export const useSearchHints = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const q = useAppSelector(selectQuery);
  const queryKey = useAppSelector(selectHintsQueryKey);
  const hint = useAppSelector(selectSearchHint);

  const load = (atOnce?: boolean) => {
    dispatch(catalogActions.searchHintsRequest({q, queryKey, atOnce}));
  };
  useQueryLoader(hint, queryKey, load, !!q);

  // Those of an earlier text may stand there meanwhile.
  const isRetryDue = !!q && !!hint.data && hasFailedFor(hint, queryKey) && isFocused;
  useRetryWhenOnline(isRetryDue ? () => load(true) : undefined);

  return {
    hints: hint.data,
    loadedKey: hint.loadedKey,
    isStale: hint.loadedKey !== queryKey,
    reload: () => load(true),
  };
};
