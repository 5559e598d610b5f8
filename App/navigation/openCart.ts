import {getInstance} from './navigationHandle';

/** Leads to the cart from wherever nobody gets back to. */
export const openCart = () =>
  getInstance()?.popTo('Main', {screen: 'TabCart', params: {screen: 'Cart'}});
