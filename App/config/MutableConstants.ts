type Id = number | string;

/**
 * Values that screens and sagas share outside the store. Changing them doesn't re-render anything.
 */
export const MutableConstants = {
  /**
   * Route keys of the current screen, of the screen that closed last and of the cart. Item statuses
   * and delivery dates are stored by route key.
   */
  screens: {
    activeScreen: '',
    lastCleared: '',
    cart: '',
  },
  /**
   * Items whose status must be reloaded, because their quantity in the cart has changed or may have
   * changed.
   */
  idsUpdateItemStatus: [] as Id[],
};
