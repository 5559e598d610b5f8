import type {CartItem} from 'App/api/records/cart';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {selectPendingMutation} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';
import type {CartHandlers, CartState} from './state';

type Selection = {itemId?: number; group?: number | string; isSelected: boolean};

/** Which rows belong to the order. */
export const selectionActions = createActions({
  /** Takes the row of an item into the order, or leaves it out; without an item all rows. */
  changeCalculatedItemRequest: (fields: {itemId?: number; isSelected: boolean}) => fields,
  /**
   * The same for the rows that a notice is about: `group` is the name that the notice's button has for them. The reply
   * comes once the cart and its notices are up to date.
   */
  changeCalculatedOrderRequest: (
    fields: {group: number | string; isSelected: boolean} & FormCallbacks<void>,
  ) => fields,
  changeCalculatedItemSuccess: (change: Selection) => ({change}),
});

const concerns = ({itemId, group}: Selection, id: number) =>
  group === undefined && (itemId === undefined || itemId === id);

const markSumStale = (state: CartState): CartState => ({...state, isSumStale: true});

export const selectionHandlers: CartHandlers<typeof selectionActions> = {
  CHANGE_CALCULATED_ITEM_REQUEST: markSumStale,
  CHANGE_CALCULATED_ORDER_REQUEST: markSumStale,
  CHANGE_CALCULATED_ITEM_SUCCESS: (state, {change}) => ({
    ...markSumStale(state),
    itemList: state.itemList.map(row =>
      concerns(change, row.id) && !!row.is_calculated_cart !== change.isSelected
        ? {...row, is_calculated_cart: change.isSelected}
        : row,
    ),
  }),
};

/** Whether a row belongs to the order: by the last press, or else by the server's word. */
export const selectIsRowSelected = (
  state: RootState,
  {id, is_calculated_cart}: Pick<CartItem, 'id' | 'is_calculated_cart'>,
): boolean =>
  selectPendingMutation(state, selectionActions.changeCalculatedItemRequest, change =>
    concerns(change, id),
  )?.isSelected ?? !!is_calculated_cart;

export const selectIsAllSelected = (state: RootState): boolean => {
  const {itemList, meta, info} = state.cart;
  const isWhole = itemList.length >= (meta?.totalCount ?? 0);
  return (
    itemList.length > 0 &&
    itemList.every(row => selectIsRowSelected(state, row)) &&
    (isWhole || info.sumCartNotCalculated === 0)
  );
};
