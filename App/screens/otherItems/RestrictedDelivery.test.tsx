import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import OtherItemListScreen from './OtherItemListScreen';

test('items that can’t be sent by post are listed with their cart prices, even if they are far down in the cart', async () => {
  const items = [1, 2, 3, 4].map(id => ({id, sid: 10 * id, name: `Свеча ${id}`, price: 149}));
  const getCart = jest.fn(async (page = 1) => ({
    ok: true as const,
    status: 200,
    data: {
      itemList: items.slice(page - 1, page).map(item => ({...item, prices: {sum: 115}})),
      meta: {currentPage: page, pageCount: 3},
    },
  }));
  // The cart contains only the first three items. An organiser orders the last one for a
  // participant, so it has no cart price.
  const getItemsByField = mockSuccess({items: items.slice(1)});
  const {store} = startTestStore({getCart, getItemsByField}, ...itemListBindings);
  const params = {
    listType: 'temperature',
    deliveryRestrictions: '20,30,40',
    isRussianPostRestricted: true,
  };
  const navigation = {setParams: jest.fn()};
  const props = {navigation, route: {key: 'a', params}} as unknown as ScreenProps<'OtherItemList'>;
  renderInApp(<OtherItemListScreen {...props} />, {store});
  await screen.findByText('Свеча 4');
  const prices = screen
    .getAllByTestId('cartItemPrice')
    .map(({props}) => Number.parseInt(props.children, 10));
  expect(prices).toEqual([115, 115, 149]);
  expect(getItemsByField).toHaveBeenCalledWith('sid', [20, 30, 40], 'RUB');
  expect(navigation.setParams).toHaveBeenCalledWith({title: 'Почта России недоступна'});
});
