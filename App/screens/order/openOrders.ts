import {getInstance} from 'App/navigation/navigationHandle';

/** Leads to the buyer's orders from wherever nobody gets back to. */
export const openOrders = () =>
  getInstance()?.popTo('Main', {
    screen: 'TabProfile',
    params: {screen: 'OrderHistory'},
  });
