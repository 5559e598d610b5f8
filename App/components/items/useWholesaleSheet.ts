import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {stuffActions} from 'App/store/stuff';

/**
 * Returns a function that opens the wholesale prices of an item. `getRoute` returns the screen to
 * report to analytics.
 */
export const useWholesaleSheet = (itemSid?: number, getRoute?: () => ActiveRoute | undefined) => {
  const dispatch = useAppDispatch();
  return () => {
    dispatch(stuffActions.showSwipeModal('Wholesale', {itemSid}));
    const route = getRoute?.();
    if (itemSid && route) {
      IvuAnalytics.questionMark(itemSid, route);
    }
  };
};
