import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {catalogActions} from 'App/store/catalog';
import {selectRecommendationsQuestion, selectSearchRecommendations} from 'App/store/catalog/search';

/** Goods and queries for the empty search field, in step with the city, the currency and the user. */
export const useSearchRecommendations = () => {
  const dispatch = useAppDispatch();
  const isEmptyHistory = !useAppSelector(({user}) => user.searchHistory.length);
  const question = useAppSelector(selectRecommendationsQuestion);
  const recommendations = useAppSelector(selectSearchRecommendations);

  const reload = () => {
    dispatch(catalogActions.searchRecommendationsRequest({isEmptyHistory, question}));
  };
  useInStep(recommendations, question, reload);

  return {
    searchRecommendations: recommendations.data,
    isOutdated: recommendations.answered !== question,
    reload,
  };
};
