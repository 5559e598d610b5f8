import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {hasFailedFor} from 'App/store/answer';
import {catalogActions} from 'App/store/catalog';
import {selectHintsQuestion, selectQuery, selectSearchHint} from 'App/store/catalog/search';

/**
 * Hints for what stands in the search field, in step with the city, the currency and the user. Older ones
 * stay until the newer come.
 */
export const useSearchHints = () => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const q = useAppSelector(selectQuery);
  const question = useAppSelector(selectHintsQuestion);
  const hint = useAppSelector(selectSearchHint);

  const load = (atOnce?: boolean) => {
    dispatch(catalogActions.searchHintsRequest({q, question, atOnce}));
  };
  useInStep(hint, question, load, !!q);

  // Those of an earlier text may stand there meanwhile.
  const isRetryDue = !!q && !!hint.data && hasFailedFor(hint, question) && isInSight;
  useRetryWhenOnline(isRetryDue ? () => load(true) : undefined);

  return {
    hints: hint.data,
    answered: hint.answered,
    isOutdated: hint.answered !== question,
    reload: () => load(true),
  };
};
