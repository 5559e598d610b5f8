/*
 * Shows the checkout bar in the states that affect ordering: items chosen or not, adult goods, a
 * stale sum, and no connection.
 */
import {CheckoutBar} from 'App/screens/cart/CheckoutBar';
import type {CartState} from 'App/store/cart';
import {cartState} from '../helpers/cartStates';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CheckoutBar'} satisfies StoryFile;

const {cart, stuff} = cartState;

/**
 * Cart fields and connection are separate arguments, both optional; Offline passes an empty first
 * one to reach the second.
 */
const show =
  (fields: Partial<CartState> = {}, {isConnected = true} = {}) =>
  () => (
    <MockStore state={{...cartState, stuff: {...stuff, isConnected}, cart: {...cart, ...fields}}}>
      <CheckoutBar />
    </MockStore>
  );

export const Regular = show();
export const RegularDark = Regular;
export const NothingChosen = show({info: {itemsCount: 0}});
export const ForAdults = show({info: {...cart.info, hasAdultGoods: true}});
export const SumAwaited = show({isSumStale: true});
/**
 * Differs from SumAwaited by the failed page: the sum is stale in both, but here a load has
 * failed.
 */
export const SumUnknown = show({isSumStale: true, failedPage: 1});
export const Offline = show({}, {isConnected: false});
