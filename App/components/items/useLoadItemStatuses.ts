import type {Item} from 'App/api/records/item';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {needUpdateItemsDelivery} from 'App/helpers/item/items';
import {catalogActions} from 'App/store/catalog';
import {useRef} from 'react';

type Options = {
  /**
   * Whether to load the statuses when the items first appear, unless they are loaded already. Pass
   * false if the saga that loads the items also loads their statuses.
   */
  loadsMissing?: boolean;
  /** The statuses reload when this value changes. Defaults to `items`. */
  version?: unknown;
};

/**
 * Loads the delivery dates and the stock of items, and reloads them after the cart is emptied.
 * After a change of city or user, sagas reload them.
 */
export const useLoadItemStatuses = (
  items: readonly Item[],
  {loadsMissing = true, version = items}: Options = {},
) => {
  const {dispatch, getState} = useAppStore();
  const {listId} = usePressOrigin();
  const isClearingCart = useAppSelector(({cart}) => cart.fetchingClearCart);
  const hasAppeared = useRef(false);
  useEffectWhenFocused(
    () => {
      const ids = items.map(({id}) => id);
      const deliveryDates = getState().catalog.itemsDelivery;
      const isFirstRun = !hasAppeared.current;
      hasAppeared.current = true;
      const areMissing = loadsMissing && needUpdateItemsDelivery(deliveryDates, ids, `${listId}`);
      // Later runs always reload: `version` has changed, or the cart was emptied.
      const isDue = areMissing || !isFirstRun;
      if (isDue && !isClearingCart && ids.length) {
        dispatch(catalogActions.itemsDeliveryRequest({itemsId: ids, listId}));
      }
    },
    version,
    isClearingCart,
  );
};
