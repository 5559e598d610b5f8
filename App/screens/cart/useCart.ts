import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {cartActions, selectNextCartPage} from 'App/store/cart';
import {selectHasCartFailed, selectIsCartBusy} from 'App/store/cart/loading';
import {selectNextUnavailablePage} from 'App/store/cart/notices';
import {selectSort} from 'App/store/catalog/sorts';
import {giftActions} from 'App/store/gift';
import {getSelectedCityId} from 'App/store/location';
import {selectDay} from 'App/store/stuff';
import {selectCurrencyName, selectUserID} from 'App/store/user';
import {useEffect, useEffectEvent, useRef, useState} from 'react';

/** Notices, offers and presents are asked for beside the rows, and anew whenever these have changed. */
const useFollowers = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  /** Absent until the rows are there. */
  const summary = useAppSelector(({cart: {info, meta}}) =>
    meta?.currentPage === undefined
      ? undefined
      : `${info.sum} ${info.itemsCount} ${info.unitsCount}`,
  );
  // In frost plants can't travel, and offers end.
  const scope = useAppSelector(state => `${getSelectedCityId(state)} ${selectDay(state)}`);
  const load = () => {
    dispatch(cartActions.getCartNoticesRequest());
    dispatch(cartActions.getDiscountsRequest());
    dispatch(giftActions.getUserPromotionRequest());
  };
  const follow = useEffectEvent(load);
  const followed = useRef<{summary?: string; scope: string}>(null);
  useEffect(() => {
    if (!isFocused) {
      return;
    }
    // The cart that comes first is the one that they were asked for.
    const {current: last} = followed;
    const isExpected =
      !!last && last.summary === undefined && summary !== undefined && last.scope === scope;
    followed.current = {summary, scope};
    if (!isExpected) {
      follow();
    }
  }, [isFocused, summary, scope]);
  useRetryWhenOnline(isFocused ? load : undefined);
  return load;
};

/** The cart on its screen: in step with city, currency and sort, loaded as far as the buyer has scrolled. */
export const useCart = () => {
  const {dispatch, getState} = useAppStore();
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const sort = useAppSelector(state => selectSort(state, Constants.sortType.cart)?.selected);
  const load = () => dispatch(cartActions.cartRequest({page: 1}));
  // A sign-out empties it.
  const userId = useAppSelector(selectUserID);
  useEffectWhenFocused(load, `${userId} ${cityId} ${currency} ${sort}`);
  const loadFollowers = useFollowers();

  const isBusy = useAppSelector(selectIsCartBusy);
  const hasFailed = useAppSelector(selectHasCartFailed);
  const hasMore = useAppSelector(
    state => !!(selectNextCartPage(state) ?? selectNextUnavailablePage(state)),
  );
  /** Those that can be bought come first. */
  const loadMore = () => {
    const page = selectNextCartPage(getState());
    dispatch(
      page
        ? cartActions.cartRequest({page})
        : cartActions.getUnavailableCartRequest(selectNextUnavailablePage(getState())),
    );
  };

  // The end may come near while something else loads: the next page follows that.
  const [isEndNear, setIsEndNear] = useState(false);
  const isDue = isEndNear && hasMore && !isBusy && !hasFailed;
  const loadNext = useEffectEvent(loadMore);
  useEffect(() => {
    if (isDue) {
      setIsEndNear(false);
      loadNext();
    }
  }, [isDue]);

  return {
    /** Everything anew, by the buyer's wish. */
    refresh: () => {
      load();
      loadFollowers();
    },
    hasMore,
    hasFailed,
    loadMore,
    onEndReached: () => setIsEndNear(true),
  };
};
