import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {getDeliveriesId} from 'App/helpers/item/items';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useEffectEvent, useRef} from 'react';

/**
 * Asks for the delivery dates and the stock of goods: unless they are known when the goods appear, of all
 * that are loaded later, and of all there are when the cart was emptied. After a change of the city or the
 * user they come by themselves.
 */
export const useFreshStatuses = (items: readonly Item[]) => {
  const {dispatch, getState} = useAppStore();
  const {listId = ''} = usePressOrigin();
  const isClearingCart = useAppSelector(({cart}) => cart.fetchingClearCart);
  const before = useRef<ReadonlySet<Item>>(undefined);
  const isStart = useRef(true);

  const ask = (itemsId: (number | string)[]) => {
    if (itemsId.length) {
      dispatch(catalogActions.itemsDeliveryRequest({itemsId, listId}));
    }
  };
  const askForNew = useEffectEvent(() => {
    const seen = before.current;
    before.current = new Set(items);
    ask(
      getDeliveriesId(
        seen ? undefined : getState().catalog.itemsDelivery[listId],
        items.filter(item => !seen?.has(item)),
      ),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: other items are the reason
  useEffect(() => askForNew(), [items]);

  useWhenInSight(() => {
    if (!isClearingCart && !isStart.current) {
      ask(getDeliveriesId(undefined, [...items]));
    }
    isStart.current = false;
  }, isClearingCart);
};
