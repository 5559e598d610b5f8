import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {stuffActions} from 'App/store/stuff';

/** Opens the page with an item's wholesale prices. `getRoute` tells where the press is counted. */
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
