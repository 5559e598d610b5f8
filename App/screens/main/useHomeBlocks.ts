import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {categoryActions} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyGrapheme, selectUserID} from 'App/store/user';
import {useEffect, useEffectEvent, useRef} from 'react';

/** What the prices and offers of the page depend on. Nothing while the start still finds it out. */
const useAudience = () => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyGrapheme);
  const userId = useAppSelector(selectUserID);
  return cityId && `${cityId} ${currency} ${userId}`;
};

/**
 * The blocks of the home page, and the ways to load them. They load by themselves when there are none,
 * and anew when the page is in sight again after the city, the currency or the user has changed.
 */
export const useHomeBlocks = (isFocused: boolean) => {
  const dispatch = useAppDispatch();
  const blocks = useAppSelector(({category}) => category.homeBlocks);
  const isLoading = useAppSelector(({category}) => category.fetchingHome);
  const hasFailed = useAppSelector(({category}) => !!category.error);
  const isEmpty = blocks.length === 0;

  const load = () => dispatch(categoryActions.homeBlocksRequest({row_num: 0, reset: true}));

  // Only at the start: later an empty page waits for its retry.
  const loadFirst = useEffectEvent(() => {
    if (isEmpty) {
      load();
    }
  });
  useEffect(() => loadFirst(), []);

  const audience = useAudience();
  const loadedFor = useRef<typeof audience>(undefined);
  const loadAnew = useEffectEvent(load);
  useEffect(() => {
    if (!audience || !isFocused || audience === loadedFor.current) {
      return;
    }
    // A change during a request is asked for too: the answer under way has the old prices.
    if (loadedFor.current) {
      loadAnew();
    }
    loadedFor.current = audience;
  }, [audience, isFocused]);

  const loadNext = () => {
    const last = blocks.at(-1);
    if (last && !last.isLast) {
      dispatch(categoryActions.homeBlocksRequest({row_num: last.row_num}));
    }
  };
  // Without any blocks the page itself tries again.
  const isOffline = useRetryWhenOnline(() => {
    if (hasFailed && !isEmpty) {
      loadNext();
    }
  });
  // The end can be reached while something else is loading, and the list tells of it only once.
  const isMoreDue = useRef(false);
  const loadDue = useEffectEvent(() => {
    if (isMoreDue.current && !isLoading) {
      isMoreDue.current = false;
      loadNext();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was loading is there
  useEffect(() => loadDue(), [isLoading]);

  return {
    blocks,
    isLoading,
    hasFailedOffline: isOffline && hasFailed,
    load,
    refresh: () => {
      if (!isLoading) {
        load();
      }
    },
    loadMore: () => {
      if (isLoading) {
        isMoreDue.current = true;
      } else {
        loadNext();
      }
    },
  };
};
