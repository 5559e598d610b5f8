import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {categoryActions, INITIAL_HOME_KEY} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {getLatestList, toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyGrapheme} from 'App/store/user';
import {useEffect} from 'react';

/** All that the prices and offers of the page depend on. */
const useQueryKey = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  // Another city has a page of its own; for another buyer or currency it is the same page.
  const audience = cityId ? toQueryKey({cityId, unchosen: {currency, buyer: buyerKey}}) : undefined;
  const isFromStart = useAppSelector(({category}) => {
    const {pending, loadedKey} = category.homeBlocks;
    return (pending?.key ?? loadedKey) === INITIAL_HOME_KEY;
  });
  useEffect(() => {
    if (isFromStart && audience) {
      dispatch(categoryActions.homeAudienceKnown(audience));
    }
  }, [dispatch, isFromStart, audience]);
  return isFromStart || !audience ? INITIAL_HOME_KEY : audience;
};

/** The blocks of the home page, in step with the city, the currency and the user. */
export const useHomeBlocks = () => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({category}) => category.homeBlocks);
  const queryKey = useQueryKey();
  const load = (page: number) => {
    const row_num = page > 1 ? getLatestList(pages).items?.at(-1)?.row_num : 0;
    dispatch(categoryActions.homeBlocksRequest({row_num, reset: page === 1, queryKey}));
  };
  const {items: blocks = [], failure, retry, ...list} = usePagedList(pages, {queryKey, load});
  /** What is on screen belongs to another city. */
  const hasFailedUpdate = list.hasFailedUpdate && list.scrollKey !== list.loadedKey;
  // Without any blocks, or with those of another city, the page itself tries again.
  useRetryWhenOnline(failure && blocks.length && !hasFailedUpdate ? retry : undefined);

  return {
    blocks,
    loadedKey: list.loadedKey,
    scrollKey: list.scrollKey,
    isStale: list.isStale,
    hasFailedUpdate,
    isLoading: list.isLoading || !(list.isLoaded || failure),
    retry,
    refresh: list.refresh,
    // Nothing at its end tells of a failure that leaves no way on: whoever comes to the end again asks again.
    loadMore: failure && (list.isStale || !list.hasFailedUpdate) ? retry : list.loadMore,
  };
};
