import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {categoryActions, HOME_AT_START} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {getGrowing, toListQuestion} from 'App/store/pages';
import {selectBuyer, selectCurrencyGrapheme} from 'App/store/user';
import {useEffect} from 'react';

/** All that the prices and offers of the page depend on. */
const useQuestion = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const buyer = useAppSelector(selectBuyer);
  // Another city has a page of its own; for another buyer or currency it is the same page.
  const audience = cityId ? toListQuestion({cityId, unchosen: {currency, buyer}}) : undefined;
  const isFromStart = useAppSelector(({category}) => {
    const {asked, answered} = category.homeBlocks;
    return (asked?.question ?? answered) === HOME_AT_START;
  });
  useEffect(() => {
    if (isFromStart && audience) {
      dispatch(categoryActions.homeAudienceKnown(audience));
    }
  }, [dispatch, isFromStart, audience]);
  return isFromStart || !audience ? HOME_AT_START : audience;
};

/** The blocks of the home page, in step with the city, the currency and the user. */
export const useHomeBlocks = () => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({category}) => category.homeBlocks);
  const question = useQuestion();
  const load = (page: number) => {
    const row_num = page > 1 ? getGrowing(pages).items?.at(-1)?.row_num : 0;
    dispatch(categoryActions.homeBlocksRequest({row_num, reset: page === 1, question}));
  };
  const {items: blocks = [], failure, retry, ...list} = usePages(pages, {question, load});
  /** What is on screen belongs to another city. */
  const hasFailedUpdate = list.hasFailedUpdate && list.begun !== list.answered;
  // Without any blocks, or with those of another city, the page itself tries again.
  useRetryWhenOnline(failure && blocks.length && !hasFailedUpdate ? retry : undefined);

  return {
    blocks,
    answered: list.answered,
    begun: list.begun,
    isOutdated: list.isOutdated,
    hasFailedUpdate,
    isLoading: list.isLoading || !(list.isAnswered || failure),
    retry,
    refresh: list.refresh,
    // Nothing at its end tells of a failure that leaves no way on: whoever comes to the end again asks again.
    loadMore: failure && (list.isOutdated || !list.hasFailedUpdate) ? retry : list.loadMore,
  };
};
