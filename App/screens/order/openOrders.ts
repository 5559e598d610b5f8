import {getInstance} from 'App/navigation/navigationHandle';

/** Leads to the buyer's orders from wherever nobody gets back to. */
export const openOrders = () =>
  getInstance()?.popTo('Main', {
    screen: 'TabProfile',
    params: {screen: 'OrderHistory'},
  });

/** Leads on from an order that is placed. Guests have no list of orders. */
export const leaveOrder = (isGuest: boolean) =>
  isGuest ? getInstance()?.popTo('Main', {screen: 'TabCatalog'}) : openOrders();

/** Shows orders, or a single one, to whoever has just placed it. They are a user's own: guests sign in on the way. */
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
