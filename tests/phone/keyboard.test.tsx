import {getInstance} from 'App/navigation/navigationHandle';
import {screen} from '@testing-library/react-native';
import {startApp} from './startApp';

/** Test ids of the scroll views that use the first press only to close an open keyboard. */
const findKeyboardClosers = () =>
  screen.UNSAFE_root.findAll(
    ({type, props}) => String(type) === 'RCTScrollView' && !props.keyboardShouldPersistTaps,
  ).map(({props}) => props.testID);

test('while the keyboard is open on a page with a quantity field, the first press on a button already works', async () => {
  startApp();
  await screen.findByText('24'); // items in the cart
  getInstance()?.push('ItemView', {itemId: 3500140});
  await screen.findByTestId('itemViewScroll');
  getInstance()?.push('Category', {categoryId: 687});
  await screen.findAllByTestId('itemBlock-0');
  getInstance()?.navigate('WishList', {});
  await screen.findByTestId('wishCollections');
  getInstance()?.navigate('Cart');
  await screen.findAllByTestId('itemRowBlock-0');
  expect(findKeyboardClosers()).toEqual([]);
});
