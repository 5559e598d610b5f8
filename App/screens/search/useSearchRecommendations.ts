import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {catalogActions} from 'App/store/catalog';
import {selectRecommendationsQueryKey, selectSearchRecommendations} from 'App/store/catalog/search';

/** Goods and queries for the empty search field, in step with the city, the currency and the user. */
export const useSearchRecommendations = () => {
  const dispatch = useAppDispatch();
  const isEmptyHistory = !useAppSelector(({user}) => user.searchHistory.length);
  const queryKey = useAppSelector(selectRecommendationsQueryKey);
  const recommendations = useAppSelector(selectSearchRecommendations);

  const reload = () => {
    dispatch(catalogActions.searchRecommendationsRequest({isEmptyHistory, queryKey}));
  };
  useQueryLoader(recommendations, queryKey, reload);

  return {
    searchRecommendations: recommendations.data,
    isStale: recommendations.loadedKey !== queryKey,
    reload,
  };
};
