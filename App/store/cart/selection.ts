import type {CartItem} from 'App/api/records/cart';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {selectPendingMutation} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';
import type {CartHandlers, CartState} from './state';

type Selection = {itemId?: number; group?: number | string; isSelected: boolean};

/** Actions that select cart rows for the order. */
export const selectionActions = createActions({
  /** Selects or deselects the row of an item, or all rows if `itemId` is undefined. */
  changeCalculatedItemRequest: (fields: {itemId?: number; isSelected: boolean}) => fields,
  /**
   * Selects or deselects the rows of a notice. `group` is the `transferAction` of the notice's
   * button. `onSuccess` is called after the cart and its notices have reloaded.
   */
  changeCalculatedOrderRequest: (
    fields: {group: number | string; isSelected: boolean} & FormCallbacks<void>,
  ) => fields,
  changeCalculatedItemSuccess: (change: Selection) => ({change}),
});

/**
 * Whether a change selects or deselects an item. False for a `group`, because only the server knows
 * its items. The cart reloads after such a change.
 */
const concerns = ({itemId, group}: Selection, id: number) =>
  group === undefined && (itemId === undefined || itemId === id);

/**
 * Stands for all rows on pages that aren't loaded yet. They change only if the user selects or
 * deselects all rows.
 */
const UNLOADED = 0;

const markSumStale = (state: CartState): CartState => ({...state, isSumStale: true});

export const selectionHandlers: CartHandlers<typeof selectionActions> = {
  CHANGE_CALCULATED_ITEM_REQUEST: markSumStale,
  CHANGE_CALCULATED_ORDER_REQUEST: markSumStale,
  CHANGE_CALCULATED_ITEM_SUCCESS: (state, {change}) => ({
    ...markSumStale(state),
    info:
      concerns(change, UNLOADED) && change.isSelected
        ? {...state.info, sumCartNotCalculated: 0}
        : state.info,
    itemList: state.itemList.map(row =>
      concerns(change, row.id) && !!row.is_calculated_cart !== change.isSelected
        ? {...row, is_calculated_cart: change.isSelected}
        : row,
    ),
  }),
};

/**
 * Whether a row is selected for the order. A pending change by the user overrides the server's
 * value.
 */
export const selectIsRowSelected = (
  state: RootState,
  {id, is_calculated_cart}: Pick<CartItem, 'id' | 'is_calculated_cart'>,
): boolean =>
  selectPendingMutation(state, selectionActions.changeCalculatedItemRequest, change =>
    concerns(change, id),
  )?.isSelected ?? !!is_calculated_cart;

/** Whether all rows of the cart are selected, including those that aren't loaded yet. */
export const selectIsAllSelected = (state: RootState): boolean => {
  const {itemList, meta, info} = state.cart;
  const areAllRowsLoaded = itemList.length >= (meta?.totalCount ?? 0);
  // This sum includes unselected rows on pages that aren't loaded yet.
  const unloaded = {id: UNLOADED, is_calculated_cart: info.sumCartNotCalculated === 0};
  return (
    itemList.length > 0 &&
    itemList.every(row => selectIsRowSelected(state, row)) &&
    (areAllRowsLoaded || selectIsRowSelected(state, unloaded))
  );
};
