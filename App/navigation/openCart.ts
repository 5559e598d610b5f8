import {getInstance} from './navigationHandle';

/** Opens the cart and closes everything on top of the tabs, so that "back" doesn't return there. */
export const openCart = () =>
  getInstance()?.popTo('Main', {screen: 'TabCart', params: {screen: 'Cart'}});
