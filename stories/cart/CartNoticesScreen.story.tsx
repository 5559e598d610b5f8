/*
 * Shows the cart notices screen in a box of fixed height, with the shared cart state supplied by
 * the decorator.
 */
import CartNoticesScreen from 'App/screens/cart/CartNoticesScreen';
import {View} from 'react-native';
import {cartState} from '../helpers/cartStates';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartNoticesScreen', decorators: withStore(cartState)} satisfies StoryFile;

export const Regular = () => (
  <View style={{height: 280}}>
    <CartNoticesScreen />
  </View>
);
export const RegularDark = Regular;
