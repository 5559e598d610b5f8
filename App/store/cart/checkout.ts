import {createActions} from 'App/store/actions';
import type {CartHandlers, CartState} from './state';

/** The way from the cart to an order. */
export const checkoutActions = createActions({
  /** Leads to the checkout, by way of all that the buyer has to know and to decide before. */
  checkoutRequest: (
    fields: {
      /** Ids of the notices that the buyer has looked at and gone on from. */
      accepted?: string[];
      /** The goods aren't to be added to an order that was placed already. */
      isNewOrder?: boolean;
    } = {},
  ) => fields,
  /** The organiser of a joint purchase adds the goods to it. */
  addToPurchaseRequest: () => undefined,
  /** `checkoutRequest` or `addToPurchaseRequest` has ended, well or not: the cart's button takes a press again. */
  checkoutEnd: () => undefined,
});

const begin = (state: CartState): CartState => ({...state, isCheckingOut: true});

export const checkoutHandlers: CartHandlers<typeof checkoutActions> = {
  CHECKOUT_REQUEST: begin,
  ADD_TO_PURCHASE_REQUEST: begin,
  CHECKOUT_END: state => ({...state, isCheckingOut: false}),
};
