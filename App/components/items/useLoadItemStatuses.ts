import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {needUpdateItemsDelivery} from 'App/helpers/item/items';
import {catalogActions} from 'App/store/catalog';
import {useRef} from 'react';

type Options = {
  /** Whoever has loaded the goods doesn't ask: it is done when they appear, unless all is known. */
  isNeeded?: boolean;
  /** Another one tells that the goods were loaded anew. */
  version?: unknown;
};

/**
 * Asks for the delivery dates and the stock of goods, also after the cart was emptied. After a change of
 * the city or the user they come by themselves.
 */
export const useLoadItemStatuses = (
  items: readonly Item[],
  {isNeeded = true, version = items}: Options = {},
) => {
  const {dispatch, getState} = useAppStore();
  const {listId} = usePressOrigin();
  const isClearingCart = useAppSelector(({cart}) => cart.fetchingClearCart);
  const hasAppeared = useRef(false);
  useEffectWhenFocused(
    () => {
      const ids = items.map(({id}) => id);
      const known = getState().catalog.itemsDelivery;
      const isDue =
        hasAppeared.current || (isNeeded && needUpdateItemsDelivery(known, ids, `${listId}`));
      if (isDue && !isClearingCart && ids.length) {
        dispatch(catalogActions.itemsDeliveryRequest({itemsId: ids, listId}));
      }
      hasAppeared.current = true;
    },
    version,
    isClearingCart,
  );
};
