import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import {blockBindings} from 'App/workers/blocks';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import OrderHistoryScreen from './OrderHistoryScreen';

test("while a failed search for orders is repeated, the list of all orders isn't shown as its result", async () => {
  const all = mockSuccess({items: [{component: 'Text', props: {value: 'Все заказы'}}]});
  const search = mockClientError();
  const customGetRequest = jest.fn((address: string) =>
    address.includes('777') ? search() : all(),
  );
  const {store} = startTestStore({customGetRequest} as never, ...blockBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const createScreen = (params: object) => (
    <OrderHistoryScreen
      {...({
        navigation: {setParams: () => undefined},
        route: {key: 'a', name: 'OrderHistory', params},
      } as unknown as ScreenProps<'OrderHistory'>)}
    />
  );
  const {rerender} = renderInApp(createScreen({}), {store});
  await act(flushPromises);
  screen.getByText('Все заказы');
  rerender(createScreen({isSearch: true, query: '777'}));
  await act(flushPromises);
  search.mockImplementation(() => new Promise(() => undefined) as never);
  fireEvent.press(screen.getByText('Обновить'));
  expect(search).toHaveBeenCalledTimes(2);
  expect(screen.queryByText('Все заказы')).toBeNull();
});
