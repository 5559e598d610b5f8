import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {getMaxQty} from 'App/helpers/item/quantities';
import {selectItemStatus} from 'App/store/itemStatus';
import {partition} from 'es-toolkit/array/partition';
import {useEffect, useEffectEvent, useLayoutEffect, useRef} from 'react';

/**
 * Reports the stock of items to analytics. Items that pass during a fast scroll, or whose stock
 * isn't loaded yet, are reported together later.
 */
const useStockReports = () => {
  const {getState, subscribe} = useAppStore();
  const {route} = usePressOrigin();
  const pendingItems = useRef<readonly Item[]>([]);
  const isScrollingFast = useRef(false);

  const reportStock = () => {
    if (isScrollingFast.current || !pendingItems.current.length) {
      return;
    }
    const state = getState();
    const [loadedItems, otherItems] = partition(
      pendingItems.current,
      ({id}) => !!selectItemStatus(state, id).id,
    );
    pendingItems.current = otherItems;
    const sids: number[] = [];
    const balances: number[] = [];
    for (const {id, sid} of loadedItems) {
      const remaining = getMaxQty(selectItemStatus(state, id));
      if (remaining !== undefined) {
        sids.push(Number(sid));
        balances.push(remaining);
      }
    }
    if (sids.length) {
      IvuAnalytics.itemView({sid: 0, sids, balances, place: route});
    }
  };
  // Report pending items when their statuses arrive, because these load later than the items.
  const reportLateStock = useEffectEvent(reportStock);
  useEffect(() => subscribe(() => reportLateStock()), [subscribe]);

  return {
    addItems: (items: readonly Item[]) => {
      pendingItems.current = [...pendingItems.current, ...items];
      reportStock();
    },
    onMomentumScrollBegin: () => {
      isScrollingFast.current = true;
    },
    onMomentumScrollEnd: () => {
      isScrollingFast.current = false;
      reportStock();
    },
  };
};

/**
 * Reports visible items to analytics. `YMetrica` gets all of them each time they change.
 * `IvuAnalytics` gets each item with its stock, but only once until `loadedKey` changes.
 */
export const useItemImpressions = (loadedKey?: string) => {
  const {route} = usePressOrigin();
  const {addItems, ...scrollHandlers} = useStockReports();
  const reported = useRef(new Set<number>());
  const hasReportedCompanyItem = useRef(false);

  // A layout effect runs before the list reports its visible items for the new query key.
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the query key changes
  useLayoutEffect(() => {
    reported.current.clear();
    hasReportedCompanyItem.current = false;
  }, [loadedKey]);

  const onItemsVisible = (visibleItems: readonly Item[]) => {
    for (const item of visibleItems) {
      const {price, maxPrice} = getItemPrice(item);
      YMetrica.showProductCard(item.sid ?? '', item.name ?? '', price, maxPrice, route?.name ?? '');
    }
    const unseen = visibleItems.filter(({id, sid}) => sid && !reported.current.has(id));
    for (const {id} of unseen) {
      reported.current.add(id);
    }
    if (!hasReportedCompanyItem.current && unseen.some(item => item.isOnlyForLegalEntities)) {
      hasReportedCompanyItem.current = true;
      IvuAnalytics.itemLegalEntityView(route);
    }
    addItems(unseen);
  };
  return {...scrollHandlers, onItemsVisible};
};
