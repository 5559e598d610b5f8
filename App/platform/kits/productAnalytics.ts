import {nativeCalls} from './nativeCalls';

/**
 * External service for purchase analytics. Except in `sendEvent`, all values are strings, and
 * amounts have two decimals.
 */
export const productAnalytics = nativeCalls<{
  /** Visitor id from the marketplace's own event collector. */
  setUserUID: (uid: string) => void;
  /** Id of the signed-in user. Empty after they sign out. */
  setUserProfileID: (id: string) => void;
  sendEvent: (name: string, params: object) => void;
  sendECommercePurchaseEvent: (total: string, orderId: string, count: string) => void;
  sendECommerceBeginCheckoutEvent: (total: string, count: string) => void;
  sendECommerceShowScreenEvent: (name: string, title: string) => void;
  sendECommerceShowProductCardEvent: (
    ...item: [sid: string, name: string, price: string, maxPrice: string, screen: string]
  ) => void;
  sendECommerceShowProductDetailsEvent: (
    ...item: [sid: string, name: string, price: string, oldPrice: string]
  ) => void;
  sendECommerceAddCartItemEvent: (
    ...item: [sid: string, name: string, price: string, maxPrice: string, quantity: string]
  ) => void;
  sendECommerceRemoveCartItemEvent: (
    ...item: [sid: string, name: string, price: string, maxPrice: string, quantity: string]
  ) => void;
}>('YMetrica');
