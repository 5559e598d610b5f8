import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {getMaxQty} from 'App/helpers/item/quantities';
import {selectItemStatus} from 'App/store/itemStatus';
import {useEffect, useEffectEvent, useLayoutEffect, useRef} from 'react';

/**
 * Reports visible items and their stock to analytics, once per query key. Items that pass during a
 * fast scroll, or whose stock isn't loaded yet, are reported together later.
 */
export const useItemImpressions = (loadedKey?: string) => {
  const {getState, subscribe} = useAppStore();
  const {route} = usePressOrigin();
  const reported = useRef(new Set<number>());
  const waiting = useRef<readonly Item[]>([]);
  const isFlung = useRef(false);
  const hasSeenRestricted = useRef(false);

  // A layout effect runs before the list reports its visible items for the new query key.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question is the reason
  useLayoutEffect(() => {
    reported.current.clear();
    hasSeenRestricted.current = false;
  }, [loadedKey]);

  const send = () => {
    if (isFlung.current || !waiting.current.length) {
      return;
    }
    const state = getState();
    const getStatus = ({id}: Item) => selectItemStatus(state, id);
    const known = waiting.current.filter(item => getStatus(item).id);
    if (!known.length) {
      return;
    }
    waiting.current = waiting.current.filter(item => !known.includes(item));
    const seen = known.flatMap(item => {
      const remaining = getMaxQty(getStatus(item));
      return remaining === undefined ? [] : {sid: Number(item.sid), remaining};
    });
    if (seen.length) {
      const sids = seen.map(({sid}) => sid);
      const balances = seen.map(({remaining}) => remaining);
      IvuAnalytics.itemView({sid: 0, sids, balances, place: route});
    }
  };
  // Item statuses load later, so report waiting items when they arrive.
  const sendWhatCame = useEffectEvent(send);
  useEffect(() => subscribe(() => sendWhatCame()), [subscribe]);

  return {
    onInSight: (inSight: readonly Item[]) => {
      for (const item of inSight) {
        const {price, maxPrice} = getItemPrice(item);
        YMetrica.showProductCard(
          item.sid ?? '',
          item.name ?? '',
          price,
          maxPrice,
          route?.name ?? '',
        );
      }
      const unseen = inSight.filter(({id, sid}) => sid && !reported.current.has(id));
      for (const {id} of unseen) {
        reported.current.add(id);
      }
      if (!hasSeenRestricted.current && unseen.some(item => item.isOnlyForLegalEntities)) {
        hasSeenRestricted.current = true;
        IvuAnalytics.itemLegalEntityView(route);
      }
      waiting.current = [...waiting.current, ...unseen];
      send();
    },
    onMomentumScrollBegin: () => {
      isFlung.current = true;
    },
    onMomentumScrollEnd: () => {
      isFlung.current = false;
      send();
    },
  };
};
