import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance, getPageKey} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';

/** What a press on a card does: opens the item, and reports which recommendation led there. */
export const useOpenItem = (categoryId?: number) => {
  const dispatch = useAppDispatch();
  const {route, algo, rsId} = usePressOrigin();
  /** The position counts from 1. Recommendations may each have been chosen by an algorithm of its own. */
  return (item: Item, position: number, ownAlgo?: string) => {
    const itemAlgo = ownAlgo ?? algo ?? item.algo;
    const inFront = route?.key && getPageKey();
    // A second press lands on a page that is about to be covered.
    if (inFront && inFront !== route?.key) {
      return;
    }
    const {id: itemId, sid: itemSid} = item;
    dispatch(catalogActions.itemCardOpened(item));
    const params = {itemId, itemSid, pageType: 'item', categoryId};
    if (route?.name === 'OrderDone') {
      getInstance()?.popTo('Main', {
        screen: 'TabCatalog',
        params: {screen: 'ItemView', params},
      });
    } else {
      getInstance()?.push('ItemView', params);
    }
    if (itemAlgo && itemSid) {
      IvuAnalytics.rsClick(itemAlgo, itemSid, position, rsId, route);
    }
  };
};
