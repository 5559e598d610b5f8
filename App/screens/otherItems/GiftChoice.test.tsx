import {press, renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {giftBindings} from 'App/workers/giftBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {
  act,
  fireEvent,
  screen,
  waitFor,
  waitForElementToBeRemoved,
} from '@testing-library/react-native';
import {GiftChoice} from './GiftChoice';

const stat = {presents: 2, stock_gifts: 1, gifts_in_cart: 1};

const open = async () => {
  const items = [
    {sid: 10, reserved_qty: 1, stock_qty: 9},
    {sid: 20, reserved_qty: 0, stock_qty: 9},
  ];
  const getStatGifts = mockSuccess(stat);
  const changeReserveGifts = mockSuccess({});
  const {store} = startTestStore(
    {
      getGiftsId: mockSuccess({name: 'Два подарка', items}),
      getItemsByField: mockSuccess({items: items.map(({sid}) => ({id: sid / 10, sid}))}),
      getStatGifts,
      changeReserveGifts,
      removeAllReserveGifts: mockSuccess({}),
    },
    ...giftBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 3}));
  const bought = {id: 1, cart_item: {id: 100, qty: 5}};
  store.dispatch(itemStatusActions.itemStatusSuccess({items: [bought]}, 'cart'));
  renderInApp(<GiftChoice listId="a" promotionId={7} onClose={jest.fn()} />, {store});

  await screen.findByTestId('stepper');
  return {getStatGifts, changeReserveGifts};
};
const getQtyText = () => screen.getByTestId('stepper').props.value;

test("a gift's quantity doesn't count bought pieces of the same item, and can't increase once no gifts are left", async () => {
  const {getStatGifts, changeReserveGifts} = await open();
  expect(getQtyText()).toBe('1');
  getStatGifts.mockResolvedValue({
    ok: true,
    status: 200,
    data: {...stat, stock_gifts: 0, gifts_in_cart: 2},
  });
  fireEvent.press(screen.getByText('Выбрать'));
  await screen.findByText('Выбрано подарков: 2 из 2');
  for (const plus of screen.getAllByTestId('plusButton')) {
    expect(plus).toBeDisabled();
  }
  await press('Уменьшить количество товара');
  await waitFor(() => expect(changeReserveGifts).toHaveBeenCalledTimes(2));
  expect(changeReserveGifts).toHaveBeenLastCalledWith(expect.objectContaining({qty: 0}));
});

test('digits that the user types right after a press on plus stay when the server confirms the press', async () => {
  const {changeReserveGifts} = await open();
  await press('Увеличить количество товара');
  fireEvent.changeText(screen.getByTestId('stepper'), '9');
  await waitFor(() => expect(changeReserveGifts).toHaveBeenCalledTimes(1));
  await act(flushPromises);
  expect(getQtyText()).toBe('9');
});

test('a press on plus while the server still handles a press on minus is sent, too', async () => {
  const {changeReserveGifts} = await open();
  let confirmMinus = (_response: object) => {};
  changeReserveGifts.mockReturnValueOnce(new Promise(resolve => (confirmMinus = resolve)) as never);
  await press('Уменьшить количество товара');
  await waitFor(() => expect(changeReserveGifts).toHaveBeenCalledTimes(1));
  await press('Увеличить количество товара');
  await act(async () => confirmMinus({ok: true, status: 200, data: {}}));
  await waitFor(() => expect(changeReserveGifts).toHaveBeenCalledTimes(2));
  expect(changeReserveGifts).toHaveBeenLastCalledWith(expect.objectContaining({qty: 1}));
  expect(getQtyText()).toBe('1');
});

test('if the user clears their gifts right after a press on plus, the gift isn’t reserved again', async () => {
  const {changeReserveGifts} = await open();
  await press('Увеличить количество товара', 'Отменить');
  await waitFor(() => expect(screen.queryByTestId('stepper')).toBeNull());
  await act(flushPromises);
  expect(changeReserveGifts).not.toHaveBeenCalled();
});

test('if the user clears their gifts while a typed quantity is still in the field, the gift isn’t reserved again', async () => {
  const {changeReserveGifts} = await open();
  fireEvent.changeText(screen.getByTestId('stepper'), '2');
  fireEvent.press(screen.getByText('Отменить'));
  await waitForElementToBeRemoved(() => screen.queryByTestId('stepper'));
  await act(flushPromises);
  expect(changeReserveGifts).not.toHaveBeenCalled();
});
