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

type LoadedCart = {
  /** Totals of the cart, to notice changes. Undefined until the rows are loaded. */
  summary?: string;
  /** City and day, because notices and discounts depend on them. */
  scope: string;
};

/** Whether the only change is that the rows of the cart have arrived for the first time. */
const haveRowsArrived = (before: LoadedCart, now: LoadedCart) =>
  before.scope === now.scope && before.summary === undefined && now.summary !== undefined;

/**
 * Loads notices, discounts and gifts in parallel with the rows. Reloads them when the rows, the city
 * or the day change, and when the user returns to the screen or is online again. Returns a function
 * that reloads them.
 */
const useRelatedData = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const summary = useAppSelector(({cart: {info, meta}}) =>
    meta?.currentPage === undefined
      ? undefined
      : `${info.sum} ${info.itemsCount} ${info.unitsCount}`,
  );
  // Notices and discounts also depend on the city and the day: plants can't be shipped in frost,
  // and discounts end.
  const scope = useAppSelector(state => `${getSelectedCityId(state)} ${selectDay(state)}`);
  const load = () => {
    dispatch(cartActions.getCartNoticesRequest());
    dispatch(cartActions.getDiscountsRequest());
    dispatch(giftActions.getUserPromotionRequest());
  };
  const loadAgain = useEffectEvent(load);
  /** State of the cart when this effect last ran on the focused screen. */
  const lastCart = useRef<LoadedCart>(null);
  useEffect(() => {
    if (!isFocused) {
      return;
    }
    const before = lastCart.current;
    const now = {summary, scope};
    lastCart.current = now;
    // The notices, discounts and gifts were requested together with the first rows, so don't reload
    // them when these rows arrive.
    if (before && haveRowsArrived(before, now)) {
      return;
    }
    loadAgain();
  }, [isFocused, summary, scope]);
  useRetryWhenOnline(isFocused ? load : undefined);
  return load;
};

/**
 * Loads more pages of the cart as the user scrolls: first the available items, then the unavailable
 * ones.
 */
const useMorePages = () => {
  const {dispatch, getState} = useAppStore();
  const isBusy = useAppSelector(selectIsCartBusy);
  const hasFailed = useAppSelector(selectHasCartFailed);
  const hasMore = useAppSelector(
    state => !!(selectNextCartPage(state) ?? selectNextUnavailablePage(state)),
  );
  const loadMore = () => {
    const page = selectNextCartPage(getState());
    dispatch(
      page
        ? cartActions.cartRequest({page})
        : cartActions.getUnavailableCartRequest(selectNextUnavailablePage(getState())),
    );
  };

  // If the user gets near the end of the list during another request, load the next page after it.
  const [isEndNear, setIsEndNear] = useState(false);
  const isDue = isEndNear && hasMore && !isBusy && !hasFailed;
  const loadNext = useEffectEvent(loadMore);
  useEffect(() => {
    if (isDue) {
      setIsEndNear(false);
      loadNext();
    }
  }, [isDue]);
  return {hasMore, hasFailed, loadMore, onEndReached: () => setIsEndNear(true)};
};

/**
 * Loads the cart, and more pages as the user scrolls. Reloads it when the user, city, currency or
 * sort order changes.
 */
export const useCart = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const sort = useAppSelector(state => selectSort(state, Constants.sortType.cart)?.selected);
  const load = () => dispatch(cartActions.cartRequest({page: 1}));
  // Reload the cart for another user, because signing out has emptied it.
  const userId = useAppSelector(selectUserID);
  useEffectWhenFocused(load, `${userId} ${cityId} ${currency} ${sort}`);
  const loadRelatedData = useRelatedData();
  const pages = useMorePages();
  return {
    ...pages,
    refresh: () => {
      load();
      loadRelatedData();
    },
  };
};
