import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {categoryActions, INITIAL_HOME_KEY} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {getLatestList, toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyGrapheme} from 'App/store/user';
import {useEffect} from 'react';

/** Returns the query key, with everything that the prices and offers of the page depend on. */
const useQueryKey = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  // Each city has its own page, so the user starts at its top. For another user or currency, the
  // scroll position stays.
  const audience = cityId
    ? toQueryKey({cityId, refreshOn: {currency, buyer: buyerKey}})
    : undefined;
  // At startup, the page loads before the city and the user are known. Once they are, its blocks
  // only get the new key, and the page doesn't load again.
  const hasInitialKey = useAppSelector(({category}) => {
    const {pending, loadedKey} = category.homeBlocks;
    return (pending?.key ?? loadedKey) === INITIAL_HOME_KEY;
  });
  useEffect(() => {
    if (hasInitialKey && audience) {
      dispatch(categoryActions.homeAudienceKnown(audience));
    }
  }, [dispatch, hasInitialKey, audience]);
  return hasInitialKey || !audience ? INITIAL_HOME_KEY : audience;
};

/**
 * Loads the blocks of the home page. Reloads them when the city, the currency or the user changes.
 */
export const useHomeBlocks = () => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({category}) => category.homeBlocks);
  const queryKey = useQueryKey();
  const load = (page: number) => {
    const row_num = page > 1 ? getLatestList(pages).items?.at(-1)?.row_num : 0;
    dispatch(categoryActions.homeBlocksRequest({row_num, reset: page === 1, queryKey}));
  };
  const {items: blocks = [], failure, retry, ...list} = usePagedList(pages, {queryKey, load});
  /**
   * Whether the visible blocks still belong to another city, because the update has failed. For a
   * new city, `scrollKey` changes at once, and `loadedKey` only when its blocks have loaded.
   */
  const isOtherCityShown = list.hasFailedUpdate && list.scrollKey !== list.loadedKey;
  // Retry automatically only while the page shows blocks of the current city. Otherwise, it shows a
  // retry button, which also retries automatically.
  useRetryWhenOnline(failure && blocks.length && !isOtherCityShown ? retry : undefined);

  return {
    blocks,
    loadedKey: list.loadedKey,
    scrollKey: list.scrollKey,
    isStale: list.isStale,
    hasFailedUpdate: isOtherCityShown,
    isLoading: list.isLoading || !(list.isLoaded || failure),
    retry,
    refresh: list.refresh,
    // Retry when the user reaches the end of the list, because the list shows no error there. This
    // applies if the next blocks have failed to load, or the update of stale blocks.
    loadMore: failure && (list.isStale || !list.hasFailedUpdate) ? retry : list.loadMore,
  };
};
