import {createActions} from 'App/store/actions';
import type {CartHandlers, CartState} from './state';

export const checkoutActions = createActions({
  /** Opens the checkout, unless a notice or the user's earlier orders have to come first. */
  checkoutRequest: (
    fields: {
      /** Ids of the notices that the user has already confirmed. */
      accepted?: string[];
      /** Start a new order: the user doesn't want to add the items to an earlier one. */
      isNewOrder?: boolean;
    } = {},
  ) => fields,
  /** Adds the organiser's cart to their joint purchase. */
  addToPurchaseRequest: () => undefined,
  /**
   * `checkoutRequest` or `addToPurchaseRequest` has ended, successfully or not. Enables the cart's
   * button again.
   */
  checkoutEnd: () => undefined,
});

const begin = (state: CartState): CartState => ({...state, isCheckingOut: true});

export const checkoutHandlers: CartHandlers<typeof checkoutActions> = {
  CHECKOUT_REQUEST: begin,
  ADD_TO_PURCHASE_REQUEST: begin,
  CHECKOUT_END: state => ({...state, isCheckingOut: false}),
};
