/*
 * Passes purchase steps to the product analytics SDK as strings. Ids and counts go through
 * `String`, amounts through `toAmount`, and cart items through `toCartItem`, so that adding and
 * removing an item send the same five values. The e-commerce methods are wrapped in `whenActive`,
 * while `logEvent` hands its name and parameters over unchanged and without that check.
 */
import {AppConfig} from 'App/config/AppConfig';
import {productAnalytics} from 'App/platform/kits/productAnalytics';

type Id = number | string;
type Amount = number | null | undefined;

/**
 * A missing amount is reported as zero: null gives "0.00", and 1234.5 gives "1234.50".
 */
const toAmount = (amount: Amount): string => Number(amount ?? 0).toFixed(2);

const whenActive =
  <Args extends unknown[]>(send: (...args: Args) => void) =>
  (...args: Args): void => {
    // The flag is read at each call, not when `YMetrica` is built, so a change applies from the
    // next event on. Events that arrive while it is off are dropped, not kept for later.
    if (AppConfig.isAnalyticsActive) {
      send(...args);
    }
  };

/**
 * Converts an item of the cart to the arguments of the analytics SDK, which expects only strings.
 */
const toCartItem = (
  sid: Id,
  name: string,
  price: Amount,
  maxPrice: Amount,
  quantity: number | null = 0,
): [string, string, string, string, string] => [
  String(sid),
  name,
  toAmount(price),
  toAmount(maxPrice),
  String(quantity ?? 0),
];

/** Reports the steps of a purchase to the product analytics, from an item card to the order. */
export const YMetrica = {
  showScreen: whenActive((route: string, title: string) =>
    productAnalytics.sendECommerceShowScreenEvent(route, title),
  ),

  showProductCard: whenActive(
    (sid: Id, name: string, price: Amount, maxPrice: Amount, route: string) =>
      productAnalytics.sendECommerceShowProductCardEvent(
        String(sid),
        name,
        toAmount(price),
        toAmount(maxPrice),
        route,
      ),
  ),

  showProductDetails: whenActive((sid: Id, name: string, price: Amount, oldPrice: Amount) =>
    productAnalytics.sendECommerceShowProductDetailsEvent(
      String(sid),
      name,
      toAmount(price),
      toAmount(oldPrice),
    ),
  ),

  addCartItem: whenActive((...item: Parameters<typeof toCartItem>) =>
    productAnalytics.sendECommerceAddCartItemEvent(...toCartItem(...item)),
  ),

  removeCartItem: whenActive((...item: Parameters<typeof toCartItem>) =>
    productAnalytics.sendECommerceRemoveCartItemEvent(...toCartItem(...item)),
  ),

  beginCheckout: whenActive((total: Amount, count: number) =>
    productAnalytics.sendECommerceBeginCheckoutEvent(toAmount(total), String(count)),
  ),

  purchase: whenActive((total: Amount, orderId: Id, count: number) =>
    productAnalytics.sendECommercePurchaseEvent(toAmount(total), String(orderId), String(count)),
  ),

  logEvent: (name: string, params: object): void => productAnalytics.sendEvent(name, params),
};
