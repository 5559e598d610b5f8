import {nativeCalls} from './nativeCalls';

/** The outside service that follows purchases. All values are texts, amounts with two decimals. */
export const productAnalytics = nativeCalls<{
  /** The visitor id of the app's own collector. */
  setUserUID: (uid: string) => void;
  /** The signed-in user; an empty text after signing out. */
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
