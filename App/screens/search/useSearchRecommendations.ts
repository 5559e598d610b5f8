import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {catalogActions} from 'App/store/catalog';
import {selectRecommendationsQuestion, selectSearchRecommendations} from 'App/store/catalog/search';
import {useEffect, useEffectEvent} from 'react';

/** Goods and queries for the empty search field, in step with the city, the currency and the user. */
export const useSearchRecommendations = () => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const isEmptyHistory = !useAppSelector(({user}) => user.searchHistory.length);
  const question = useAppSelector(selectRecommendationsQuestion);
  const {asked, answered, data} = useAppSelector(selectSearchRecommendations);

  const reload = () => {
    dispatch(catalogActions.searchRecommendationsRequest({isEmptyHistory, question}));
  };
  const keepInStep = useEffectEvent(() => {
    if ((asked ?? answered) !== question) {
      reload();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what failed is asked for again the next time
  useEffect(() => {
    if (isInSight) {
      keepInStep();
    }
  }, [isInSight, question]);

  return {searchRecommendations: data, reload};
};
