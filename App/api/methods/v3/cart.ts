/*
 * Builds the requests that read and change the cart, together with its notices and discounts. No
 * cart state is kept here: each method returns the result of its own request. Mind the kinds of
 * id: adding uses item ids, while removing and selecting use the ids of cart rows.
 */
import type {CartDiscount, CartItemResponse, CartNotice, CartResponse} from 'App/api/records/cart';
import type {ListResponse} from 'App/api/records/list';
import {del, get, path, post, put} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';

/**
 * An offer id of 12 gives `/offers/12/?type=special-offer`; undefined or 0 gives the whole list.
 * The first form already contains a query, to which both callers add further parameters.
 */
const getOffersPath = (offerId?: number) =>
  offerId ? path`/offers/${offerId}/?type=special-offer` : '/offers/';

export const cartMethods = {
  // `isAvailable` has three states: 1, 0 and undefined, which sets no filter value. Don't replace
  // it with a boolean test, because 0 is a real choice.
  getCart: (page = 1, sort?: string, currency = 'RUB', isAvailable?: 0 | 1) =>
    get<CartResponse>('/cart-item/', {
      'per-page': Constants.perPage,
      sort,
      page,
      expand:
        'item,gifts_discount,groups,volume_discount,wholesale,not_enough,badges,cart_summary_blocks,reserve,item.wholesale,prices',
      enable_wholesale_price: 1,
      currency,
      all_carts: 1,
      is_available: isAvailable,
      discount: 1,
    }),

  getCartNoticeItems: (page = 1, notices?: string, sort?: string, currency = 'RUB') =>
    get<CartResponse>('/cart-item/', {
      'per-page': Constants.perPage,
      sort,
      page,
      expand: 'item,restrictions,prices',
      currency,
      all_carts: 1,
      notices,
    }),

  getUnavailableCart: (page = 1) =>
    get<CartResponse>('/cart-item/', {
      'per-page': Constants.perPage,
      page,
      all_carts: 1,
      expand: 'item',
      fields: AppConfig.fields.unavailableCart,
      is_available: 0,
    }),

  // `post` takes the body before the options, so the display parameters go under `query`. A
  // missing `itemId` becomes an explicit null in the body, and empty `notices` become undefined.
  addOrUpdateItemInCart: (qty: number, itemId?: number, currency = 'RUB', notices?: string) =>
    post<CartItemResponse>(
      '/cart-item/',
      {qty, item_id: itemId ?? null, cart_id: 'main'},
      {
        query: {
          expand:
            'volume_discount,wholesale,gifts_discount,not_enough,badges,cart_summary_blocks,reserve,groups,restrictions,item,reserve,item.wholesale,prices',
          currency,
          notices: notices || undefined,
          is_available: 1,
          discount: 1,
        },
      },
    ),

  removeItemFromCart: (cartItemId: number) =>
    del<CartResponse>(path`/cart-item/${cartItemId}/`, {
      expand:
        'restrictions,volume_discount,wholesale,gifts_discount,item,not_enough,cart_summary_blocks,reserve,prices',
      all_carts: 1,
      discount: 1,
    }),

  /**
   * `ids` contains ids of cart rows, as a list or joined by ",". "unavailable" removes all
   * unavailable rows.
   */
  removeItemsFromCart: (ids: number[] | string) => del(path`/cart-item/${String(ids)}/`),

  // Items are identified by `item_sid`, not by row id. `clearCart` uses the same path, so only the
  // HTTP method separates adding from emptying.
  massAdditionToCart: (items: {item_sid: number | string}[]) => put('/cart/main/', {items}),

  clearCart: () => del('/cart/main/'),

  getCartNotices: () => post<CartNotice[]>('/cart-item/notices/'),

  /**
   * Selects or deselects rows for the order. `cartItemId` is the id of a row or the name of a group
   * from a notice. Without it, all rows change.
   */
  changeCalculatedCartItem: (
    cartItemId: number | string | null | undefined,
    isCalculated: boolean,
  ) => post('/cart-transfer/', {cart_item_id: cartItemId ?? 'all', is_calculated: isCalculated}),

  getDiscounts: (offerId?: number) =>
    get<ListResponse<CartDiscount>>(getOffersPath(offerId), {for_cart: 1}),

  // Differs from `getDiscounts` only in passing a currency.
  getDiscountsForDetox: (offerId?: number, currency = 'RUB') =>
    get<ListResponse<CartDiscount>>(getOffersPath(offerId), {for_cart: 1, currency}),

  repeatOrder: (orderId: number) => post(path`/order/${orderId}/repeat/`),
};
