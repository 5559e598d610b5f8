import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {categoryActions, INITIAL_HOME_KEY} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {getLatestList, toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyGrapheme} from 'App/store/user';
import {useEffect} from 'react';

/**
 * Returns a query key with everything that the prices and offers of the page depend on. Undefined
 * until the city is known.
 */
const useAudience = () => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  if (!cityId) {
    return undefined;
  }
  // Each city has its own page, so the user starts at its top. For another user or currency, the
  // scroll position stays.
  return toQueryKey({cityId, refreshOn: {currency, buyer: buyerKey}});
};

/**
 * Returns the query key of the page. At startup, the page loads with a fixed key, because the city
 * and the user aren't known yet. Once they are, the real key replaces the fixed one, and the page
 * doesn't load again.
 */
const useQueryKey = () => {
  const dispatch = useAppDispatch();
  const audience = useAudience();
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

export const useHomeBlocks = () => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({category}) => category.homeBlocks);
  const queryKey = useQueryKey();
  const load = (page: number) => {
    const row_num = page > 1 ? getLatestList(pages).items?.at(-1)?.row_num : 0;
    dispatch(categoryActions.homeBlocksRequest({row_num, reset: page === 1, queryKey}));
  };
  const {items: blocks = [], failure, retry, ...list} = usePagedList(pages, {queryKey, load});
  const {hasFailedUpdate, isStale} = list;
  /**
   * Whether the visible blocks still belong to another city, because the update has failed. For a
   * new city, `scrollKey` changes at once, and `loadedKey` only when its blocks have loaded.
   */
  const isOtherCityShown = hasFailedUpdate && list.scrollKey !== list.loadedKey;
  /**
   * Whether the first response hasn't arrived. `list.isLoading` isn't enough, because the request
   * may start only after this render.
   */
  const isWaiting = !list.isLoaded && !failure;

  // Without blocks of the current city, the page shows a retry button, which already retries
  // automatically.
  const retriesAutomatically = !!failure && blocks.length > 0 && !isOtherCityShown;
  useRetryWhenOnline(retriesAutomatically ? retry : undefined);

  // The list shows no error at its end, so retry when the user reaches it.
  const hasFailedNextBlocks = !!failure && !hasFailedUpdate;
  const hasFailedStaleBlocks = hasFailedUpdate && isStale;
  const retriesAtEnd = hasFailedNextBlocks || hasFailedStaleBlocks;

  return {
    blocks,
    loadedKey: list.loadedKey,
    scrollKey: list.scrollKey,
    isStale,
    isOtherCityShown,
    isLoading: list.isLoading || isWaiting,
    retry,
    refresh: list.refresh,
    loadMore: retriesAtEnd ? retry : list.loadMore,
  };
};
