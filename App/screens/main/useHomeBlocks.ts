import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {categoryActions, HOME_AT_START} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {selectBuyer, selectCurrencyGrapheme} from 'App/store/user';
import {useState} from 'react';

/** All that the prices and offers of the page depend on. */
const useQuestion = () => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const buyer = useAppSelector(selectBuyer);
  const audience = cityId ? JSON.stringify([cityId, currency, buyer]) : undefined;
  const [first, setFirst] = useState(audience);
  if (!first && audience) {
    setFirst(audience);
  }
  return !first || audience === first ? HOME_AT_START : String(audience);
};

/** The blocks of the home page, in step with the city, the currency and the user. */
export const useHomeBlocks = () => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({category}) => category.homeBlocks);
  const question = useQuestion();
  const load = (page: number, lastPage?: number) => {
    const row_num = page > 1 ? pages.items?.at(-1)?.row_num : 0;
    dispatch(categoryActions.homeBlocksRequest({row_num, reset: page === 1, lastPage, question}));
  };
  const {
    items: blocks = [],
    failure,
    retry,
    ...list
  } = usePages(pages, {
    question,
    // There is nothing to choose: whoever has scrolled on always keeps his place.
    choice: '',
    load,
  });
  // Without any blocks the page itself tries again.
  useRetryWhenOnline(failure && blocks.length ? retry : undefined);

  return {
    blocks,
    isOutdated: list.isOutdated,
    isLoading: list.isLoading || !(list.isAnswered || failure),
    retry,
    refresh: list.refresh,
    // Nothing at the end tells of a failure there: whoever comes back to it asks again.
    loadMore: failure && failure.page > 1 ? retry : list.loadMore,
  };
};
