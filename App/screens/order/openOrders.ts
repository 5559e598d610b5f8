import {getInstance} from 'App/navigation/navigationHandle';

/** Closes the current pages, so that the user can't go back to them. */
export const openOrders = () =>
  getInstance()?.popTo('Main', {
    screen: 'TabProfile',
    params: {screen: 'OrderHistory'},
  });

/**
 * Leaves the pages of a placed order. Guests go to the home page, because they have no list of
 * orders.
 */
export const leaveOrder = (isGuest: boolean) =>
  isGuest ? getInstance()?.popTo('Main', {screen: 'TabCatalog'}) : openOrders();

/**
 * Opens the list of orders or a single order after an order was placed. Guests have to sign in
 * first.
 */
export const openPlacedOrder = (
  name: 'OrderHistory' | 'OrderInfo',
  {orderId, isGuest}: {orderId: number; isGuest: boolean},
) => {
  const navigation = getInstance();
  if (isGuest) {
    const navigateTo = {name, params: {orderId}};
    navigation?.popTo('Main', {screen: 'TabProfile'});
    navigation?.navigate('SignScreens', {screen: 'Login', params: {navigateTo}});
    return;
  }
  openOrders();
  if (name === 'OrderInfo') {
    navigation?.open(name, {orderId});
  }
};
