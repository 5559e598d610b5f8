/** The profile's histories of orders and of bought items, by route name. */
export const ORDERS_NAVIGATOR = {
  OrderHistory: {
    id: 'order-history',
    title: 'Заказы',
    uri: '/api/v4/app-order-history/',
    searchBarUri: '/api/v4/app-order-history/search/{value}/',
  },
  GoodsOrderHistory: {
    id: 'goods-orders-history',
    title: 'Купленные товары',
    uri: '/api/v4/app-goods-orders-history/',
    searchBarUri: '/api/v4/app-goods-orders-history/search/{value}/',
  },
} as const;
