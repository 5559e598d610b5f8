import type {CartItem} from 'App/api/records/cart';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import type {CartHandlers, CartState, SelectionChange} from './state';

/** Which rows belong to the order. */
export const selectionActions = createActions({
  /** Takes the row of an item into the order, or leaves it out; without an item all rows. */
  changeCalculatedItemRequest: (fields: {itemId?: number; isSelected: boolean}) => fields,
  /** The same for the rows that a notice is about, by its button's name for them. */
  changeCalculatedOrderRequest: (fields: {
    group: number | string;
    isSelected: boolean;
    /** The cart and its notices are up to date. */
    onSuccess?: () => void;
    onFailure?: () => void;
  }) => fields,
  /** Every request needs one of these answers. */
  changeCalculatedItemSuccess: (change: SelectionChange) => ({change}),
  changeCalculatedItemFailure: (change: SelectionChange) => ({change}),
});

const concerns = ({itemId, group}: SelectionChange, id: number) =>
  group === undefined && (itemId === undefined || itemId === id);

const begin = (state: CartState, change: SelectionChange): CartState => ({
  ...state,
  pendingSelections: [...state.pendingSelections, change],
  isSumOutdated: true,
});

const end = (state: CartState, {change}: {change: SelectionChange}): CartState => ({
  ...state,
  pendingSelections: state.pendingSelections.filter(other => other !== change),
});

export const selectionHandlers: CartHandlers<typeof selectionActions> = {
  CHANGE_CALCULATED_ITEM_REQUEST: begin,
  CHANGE_CALCULATED_ORDER_REQUEST: begin,
  CHANGE_CALCULATED_ITEM_SUCCESS: (state, {change}) => ({
    ...end(state, {change}),
    itemList: state.itemList.map(row =>
      concerns(change, row.id) && !!row.is_calculated_cart !== change.isSelected
        ? {...row, is_calculated_cart: change.isSelected}
        : row,
    ),
  }),
  CHANGE_CALCULATED_ITEM_FAILURE: end,
};

/** Whether a row belongs to the order: by the last press, or else by the server's word. */
export const selectIsRowSelected = (
  {cart}: RootState,
  {id, is_calculated_cart}: Pick<CartItem, 'id' | 'is_calculated_cart'>,
): boolean =>
  cart.pendingSelections.findLast(change => concerns(change, id))?.isSelected ??
  !!is_calculated_cart;

export const selectIsAllSelected = (state: RootState): boolean => {
  const {itemList, meta, info} = state.cart;
  const isWhole = itemList.length >= (meta?.totalCount ?? 0);
  return (
    itemList.length > 0 &&
    itemList.every(row => selectIsRowSelected(state, row)) &&
    (isWhole || info.sumCartNotCalculated === 0)
  );
};
