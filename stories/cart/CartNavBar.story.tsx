/*
 * Shows the cart's navigation bar with items, empty, and with one unavailable item. Each story
 * starts from the shared cart state and overrides some cart fields.
 */
import {CartNavBarComponent} from 'App/screens/cart/CartNavBarComponent';
import {View} from 'react-native';
import {cartState} from '../helpers/cartStates';
import {type MockState, MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartNavBar'} satisfies StoryFile;

const {cart} = cartState;

/**
 * The merge is shallow, so a passed info replaces the whole object. NotAvailable therefore spreads
 * the old info first, while Empty clears it on purpose.
 */
const show = (fields: MockState['cart']) => () => (
  <MockStore state={{...cartState, cart: {...cart, ...fields}}}>
    <View style={{height: 110}}>
      <CartNavBarComponent />
    </View>
  </MockStore>
);

export const Regular = show({});
export const RegularDark = Regular;
export const Empty = show({info: {}, meta: {...cart.meta, totalCount: 0}, itemList: []});
export const EmptyDark = Empty;
export const NotAvailable = show({info: {...cart.info, notAvailableItemsCount: 1}});
export const NotAvailableDark = NotAvailable;
