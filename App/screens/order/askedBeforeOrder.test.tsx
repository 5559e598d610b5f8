import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {deliveryActions} from 'App/store/order/delivery';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import ReadyForDeliveryItemsScreen from './ReadyForDeliveryItemsScreen';
import RemoteGoodsListScreen from './RemoteGoodsListScreen';

const start = (api: object) => {
  const {store} = startTestStore(api, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  return store;
};
afterEach(() => setInstance());

test.each([
  {
    answer: 'wants ready items of earlier orders delivered, too',
    button: 'Привезти',
    check_ready: '71,72',
  },
  {
    answer: 'declines the delivery of ready items of earlier orders',
    button: 'Не нужно',
    check_ready: '',
  },
])('if the user $answer, the order is placed once, with this choice', async row => {
  const popTo = jest.fn();
  setInstance({popTo, getCurrentRoute: () => ({name: 'ReadyForDeliveryItems'})} as never);
  const createOrder = mockSuccess({id: 5});
  const store = start({createOrder});
  store.dispatch(deliveryActions.readyForDeliveryItemsSuccess({check_ids: '71,72'}));
  renderInApp(<ReadyForDeliveryItemsScreen />, {store});
  const button = screen.getByText(row.button);
  fireEvent.press(button);
  fireEvent.press(button);
  await waitFor(() => expect(popTo).toHaveBeenCalledWith('OrderDetailsStep'));
  expect(createOrder.mock.calls).toEqual([
    [expect.objectContaining({check_ready: row.check_ready})],
  ]);
});

test("if the partners' items in the cart fail to load, the user can retry and order them separately", async () => {
  const goBack = jest.fn();
  const props = {navigation: {goBack}, route: {key: 'remote', params: {}}};
  const getOrderInfo = mockClientError() as jest.Mock;
  const store = start({getOrderInfo});
  renderInApp(<RemoteGoodsListScreen {...(props as unknown as ScreenProps<'RemoteGoodsList'>)} />, {
    store,
  });
  await waitFor(() => screen.getByText('Обновить'));
  expect(screen.queryByText(/^Заказать/)).toBeNull();

  const itemList = [
    {id: 1, name: 'Мёд', is_remote_store: 1},
    {id: 2, name: 'Чай'},
  ];
  getOrderInfo.mockImplementation(mockSuccess({info: {remoteGoodsSum: 900}, itemList}));
  await press('Обновить', 'Заказать 1 товар');
  expect(selectOrder(store.getState()).remote_order).toBe(1);
  expect(goBack).toHaveBeenCalledTimes(1);
});
