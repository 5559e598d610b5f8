import type {ItemDelivery} from 'App/api/records/item';
import {mergeIntoLists, withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {keyBy} from 'es-toolkit/array/keyBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {type CatalogHandlers, type Id, INITIAL_STATE} from './state';

export const itemDeliveryActions = createActions({
  /** If `listId` is undefined, the dates are stored for the active screen. */
  itemsDeliveryRequest: (fields: {itemsId: Id[]; withoutStatus?: boolean; listId?: string}) =>
    fields,
  itemsDeliverySuccess: (data: ItemDelivery[], listId: string) => ({data, listId}),
  /** Removes the dates of one list, or of all lists if `listId` is undefined. */
  clearItemsDelivery: (listId?: string) => ({listId}),
  /**
   * Invalidates delivery dates and terms after a change of day, because they may no longer be true.
   */
  expireDeliveryDates: () => undefined,
});

export const itemDeliveryHandlers: CatalogHandlers<typeof itemDeliveryActions> = {
  ITEMS_DELIVERY_SUCCESS: (state, {data, listId}) => ({
    ...state,
    itemsDelivery: mergeIntoLists(
      state.itemsDelivery,
      keyBy(data, ({id}) => id),
      listId,
    ),
  }),
  CLEAR_ITEMS_DELIVERY: (state, {listId}) => ({
    ...state,
    itemsDelivery: listId ? withoutKeys(state.itemsDelivery, listId) : INITIAL_STATE.itemsDelivery,
  }),
  EXPIRE_DELIVERY_DATES: state => ({
    ...state,
    itemsDelivery: mapValues(state.itemsDelivery, items =>
      mapValues(items, item => ({...item, isStale: true})),
    ),
    itemsViewDelivery: INITIAL_STATE.itemsViewDelivery,
  }),
};

/**
 * Uses the first list that contains the item, because its delivery date is the same in all lists.
 */
export const selectItemDelivery = ({catalog}: RootState, itemId: Id) =>
  Object.values(catalog.itemsDelivery).find(list => list[itemId])?.[itemId];
export const selectItemDeliveryDate = (state: RootState, itemId: Id) => {
  const delivery = selectItemDelivery(state, itemId);
  return delivery?.isStale ? undefined : delivery?.deliveryDate;
};
export const selectItemWeightAndVolumeMarkup = (
  {catalog}: RootState,
  itemId: Id,
  listId?: string,
) => (listId && catalog.itemsDelivery[listId]?.[itemId]?.weightAndVolumeMarkup) || 0;
