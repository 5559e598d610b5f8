type Id = number | string;

/** What screens, workers and reducers share outside the store. Nobody is told of a change. */
export const MutableConstants = {
  /** Route keys of screens; item statuses and delivery dates are filed under them. */
  screens: {
    activeScreen: '',
    lastCleared: '',
    cart: '',
  },
  /** Items whose quantity in the cart is being changed. */
  idsUpdateItemStatus: [] as Id[],
};
