import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQuestion, selectQuery, selectSearchHint} from 'App/store/catalog/search';
import {useEffect, useEffectEvent} from 'react';

/**
 * Hints for what stands in the search field, in step with the city, the currency and the user. Older ones
 * stay until the newer come.
 */
export const useSearchHints = () => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const q = useAppSelector(selectQuery);
  const question = useAppSelector(selectHintsQuestion);
  const {asked, answered, hasFailed, data} = useAppSelector(selectSearchHint);

  const load = (atOnce?: boolean) => {
    dispatch(catalogActions.searchHintsRequest({q, question, atOnce}));
  };
  const keepInStep = useEffectEvent(() => {
    if (q && (asked ?? answered) !== question) {
      load();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failed question is asked again by a retry, not by itself
  useEffect(() => {
    if (isInSight) {
      keepInStep();
    }
  }, [isInSight, question]);

  // Those of an earlier text may stand there meanwhile.
  useRetryWhenOnline(q && data && hasFailed && isInSight ? () => load(true) : undefined);

  return {hints: data, reload: () => load(true)};
};
