import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {needUpdateItemsDelivery} from 'App/helpers/item/items';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useEffectEvent, useRef} from 'react';

/**
 * Asks for the delivery dates and the stock of goods: unless they are known when the goods appear, and
 * whenever the page was loaded anew or the cart was emptied. After a change of the city or the user
 * they come by themselves.
 */
export const useFreshStatuses = (items: Item[]) => {
  const {dispatch, getState} = useAppStore();
  const {listId} = usePressOrigin();
  const isClearingCart = useAppSelector(({cart}) => cart.fetchingClearCart);
  const hasAsked = useRef(false);

  const ask = useEffectEvent(() => {
    const ids = items.map(({id}) => id);
    const known = getState().catalog.itemsDelivery;
    if (!isClearingCart && (hasAsked.current || needUpdateItemsDelivery(known, ids, `${listId}`))) {
      dispatch(catalogActions.itemsDeliveryRequest({itemsId: ids, listId}));
    }
    hasAsked.current = true;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: both put what is known out of date
  useEffect(() => ask(), [items, isClearingCart]);
};
