/*
 * Supplies five items that carry nothing but ids, and a decorator whose mock store describes how
 * they relate to the cart.
 */
import type {Item} from 'App/api/records/item';
import {withStore} from './MockStore';

/**
 * The same number serves as `id` and `sid`.
 */
const item = (id: number): Item => ({id, sid: id});

export const cartSamples = {
  inCart: item(456),
  withRule: item(3151702),
  /** Not in the cart, and sold in packs of three. */
  outside: item(2155439),
  withDate: item(29455),
  today: item(29456),
};

const {inCart, withRule, outside, withDate, today} = cartSamples;

/**
 * Only `inCart` has a `cart_item`. `withRule` has just a quantity rule, and the two dated items
 * have no status, only a delivery record.
 */
export const withCart = withStore({
  itemStatus: {
    list: {
      cart: {
        [inCart.id]: {
          id: inCart.id,
          cart_item: {id: 1, qty: 1},
          custom_qty_rules_data: {on: 'по 1 шт'},
        },
        [withRule.id]: {id: withRule.id, custom_qty_rules_data: {on: 'по 1 шт'}},
        [outside.id]: {
          id: outside.id,
          min_qty: 3,
          custom_qty_rules_data: {on: 'по 3 шт. в упаковке'},
        },
      },
    },
  },
  catalog: {
    itemsDelivery: {
      cart: {
        [withDate.id]: {id: withDate.id, deliveryDate: 'с 22 октября'},
        [today.id]: {id: today.id, deliveryDate: 'Сегодня'},
      },
    },
  },
});
