import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance, getPageKey} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';

/**
 * Returns a function that opens an item from its card and reports which recommendation the user
 * followed.
 */
export const useOpenItem = (categoryId?: number) => {
  const dispatch = useAppDispatch();
  const {route, algo, rsId} = usePressOrigin();
  /**
   * `position` starts at 1. `ownAlgo` is the algorithm that recommended this item, if the items of
   * a list have different ones.
   */
  return (item: Item, position: number, ownAlgo?: string) => {
    const itemAlgo = ownAlgo ?? algo ?? item.algo;
    const visiblePageKey = route?.key && getPageKey();
    const isNewPageOpening = !!visiblePageKey && visiblePageKey !== route?.key;
    if (isNewPageOpening) {
      // Ignore a second press on the card.
      return;
    }
    const {id: itemId, sid: itemSid} = item;
    dispatch(catalogActions.itemCardOpened(item));
    const params = {itemId, itemSid, pageType: 'item', categoryId};
    if (route?.name === 'OrderDone') {
      // The checkout is finished, so close it. Otherwise, "back" would return to it.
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
