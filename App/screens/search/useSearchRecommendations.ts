import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {catalogActions} from 'App/store/catalog';
import {selectRecommendationsQueryKey, selectSearchRecommendations} from 'App/store/catalog/search';

/**
 * Loads items and queries to show while the search field is empty. Reloads them for another city,
 * currency or user.
 */
export const useSearchRecommendations = () => {
  const dispatch = useAppDispatch();
  const isEmptyHistory = !useAppSelector(({user}) => user.searchHistory.length);
  const queryKey = useAppSelector(selectRecommendationsQueryKey);
  const load = () => {
    dispatch(catalogActions.searchRecommendationsRequest({isEmptyHistory, queryKey}));
  };
  const {data, isCurrent} = useQuery(useAppSelector(selectSearchRecommendations), queryKey, load);
  return {searchRecommendations: data, isStale: !isCurrent, load};
};
