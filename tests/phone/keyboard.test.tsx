import {getInstance} from 'App/navigation/navigationHandle';
import {screen} from '@testing-library/react-native';
import {startApp} from './startApp';

/** What scrolls and would take a press, while the keyboard is open, only for closing it. */
const findDeaf = () =>
  screen.UNSAFE_root.findAll(
    ({type, props}) => String(type) === 'RCTScrollView' && !props.keyboardShouldPersistTaps,
  ).map(({props}) => props.testID);

test('whoever has typed a quantity presses what he likes at once', async () => {
  startApp();
  await screen.findByText('24'); // in the cart
  getInstance()?.push('ItemView', {itemId: 3500140});
  await screen.findByTestId('itemViewScroll');
  getInstance()?.push('Category', {categoryId: 687});
  await screen.findAllByTestId('itemBlock-0');
  getInstance()?.navigate('WishList', {});
  await screen.findByTestId('wishCollections');
  getInstance()?.navigate('Cart');
  await screen.findAllByTestId('itemRowBlock-0');
  expect(findDeaf()).toEqual([]);
});
