/*
 * Builds the store state of a calculated cart that holds a single item. The item, its status and
 * its delivery date are separate records joined by `cartItem.id`, and the sums in the summary are
 * written by hand, so a change of price or quantity has to be repeated in each place.
 */
import type {CartItem, CartNotice} from 'App/api/records/cart';
import {badges} from 'App/fixtures/shop/records';
import {getTransformedCartItems} from 'App/helpers/cart/cartItems';
import {itemSamples} from './itemSamples';
import type {MockState} from './MockStore';

/**
 * The fields after the spread replace those of the transformed item. The amounts agree: 2 × 241 =
 * 482 for the sum, and 2 × (290 − 241) = 98 for the discount.
 */
export const cartItem: CartItem = {
  ...(getTransformedCartItems([
    {item_id: 29455, item_sid: 123, item: {...itemSamples.items[0], badges: [badges.hit]}},
  ])[0] as CartItem),
  has_accessory_items: true,
  wholesale: {name: 'Опт'},
  price: 241,
  qty: 2,
  is_calculated_cart: true,
  prices: {price: 241, oldPrice: 290, discount: 98, sum: 482},
  discount: {sum: 98},
};

/**
 * `{cost}` and `{count_label}` are plain text here, not interpolation. They name the fields next
 * to `templates`.
 */
const fee = {
  cost: 50,
  count: 3,
  count_label: 'от 3 шт',
  templates: {
    title: 'Комплектация этого товара — {cost}',
    description: 'Чтобы не платить за неё, закажите оптом — {count_label}',
  },
};

/**
 * Only the first notice has a `screenTitle`, so both shapes of a notice occur.
 */
const notices: CartNotice[] = [
  {
    id: 'temperature',
    text: 'В корзине есть товары, которые могут испортиться от транспортировки при текущей температуре.',
    screenTitle: 'Температурные ограничения',
  },
  {
    id: 'qty',
    text: 'Количество некоторых товаров изменилось, так как уменьшился их остаток на складе.',
  },
  {
    id: 'settlement',
    text: 'Некоторые товары в корзине недоступны для продажи в вашем регионе.',
  },
];

/**
 * Goods at the old price are 2 × 290 = 580. Less the discount of 98, that leaves the total of 482.
 */
const summary = {
  info: [
    {label: 'Товары', value: 580},
    {label: 'Скидка', value: 98, withTooltip: true},
  ],
  total: [{label: 'Итого', value: 482, description: '2 товара, 0,1 кг'}],
  cartTotalSum: 482,
  discount: 98,
  goods: 580,
  remoteSum: 0,
};

/**
 * `qty` repeats the quantity of `cartItem`.
 */
const status = {
  id: cartItem.id,
  is_available_in_settlement: true,
  is_enough: true,
  cart_item: {id: 702437123, qty: 2},
  retail_fee_markup: fee,
};

/**
 * `satisfies` checks the shape but keeps the exact type, so stories can read nested fields without
 * checks for undefined.
 */
export const cartState = {
  stuff: {isConnected: true},
  cart: {
    itemList: [cartItem],
    meta: {totalCount: 1, pageCount: 1, currentPage: 1, perPage: 20},
    info: {
      itemsCount: 1,
      enoughItemsCount: 1,
      totalItemsCount: 1,
      notAvailableItemsCount: 0,
      sum: 482,
      partialPurchaseEnabled: true,
      sumCartNotCalculated: 0,
      cart_summary_blocks: summary,
    },
    cartNotices: notices,
  },
  catalog: {
    itemsDelivery: {
      cart: {
        [cartItem.id]: {
          id: cartItem.id,
          deliveryDateInfo: 'Доставим 22 октября (завтра) – 23 октября (ср)',
        },
      },
    },
  },
  itemStatus: {list: {cart: {[cartItem.id]: status}}},
} satisfies MockState;
