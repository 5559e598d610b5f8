import {renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {giftBindings} from 'App/workers/giftBindings';
import {answer, startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {GiftChoice} from './GiftChoice';

test('a gift is counted apart from the same item in the cart, and no more are given than there are', async () => {
  const stat = {presents: 2, stock_gifts: 1, gifts_in_cart: 1};
  const items = [
    {sid: 10, reserved_qty: 1, stock_qty: 9},
    {sid: 20, reserved_qty: 0, stock_qty: 9},
  ];
  const getStatGifts = answer(stat);
  const {store} = startTestStore(
    {
      getGiftsId: answer({name: 'Два подарка', items}),
      getItemsByField: answer({items: items.map(({sid}) => ({id: sid / 10, sid}))}),
      getStatGifts,
      changeReserveGifts: answer({}),
    },
    ...giftBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 3}));
  const bought = {id: 1, cart_item: {id: 100, qty: 5}};
  store.dispatch(itemStatusActions.itemStatusSuccess({items: [bought]}, 'cart'));
  renderInApp(<GiftChoice listId="a" promotionId={7} onClose={jest.fn()} />, {store});

  expect((await screen.findByTestId('stepper')).props.value).toBe('1');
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
});
