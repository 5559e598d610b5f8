import type {ItemStatus} from 'App/api/records/item';
import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {waitingListBindings} from 'App/workers/item/waitingList';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {ComparisonItemCard} from './ComparisonItemCard';

test.each([
  {quantity: 'one piece', status: {}, sent: [1, 2]},
  {quantity: 'three pieces', status: {min_qty: 3}, sent: [3, 6]},
])(
  'each press on "add to cart" in a comparison adds the minimum quantity of the item: $quantity',
  async ({status, sent}) => {
    const addOrUpdateItemInCart = mockSuccess({});
    const {store} = startTestStore({addOrUpdateItemInCart}, ...cartBindings);
    store.dispatch(stuffActions.saveConnectionStatus(true));
    const inStock = {id: 1, is_available_in_settlement: true, is_enough: true, ...status};
    store.dispatch(itemStatusActions.itemStatusSuccess({items: [inStock]}, 'list'));
    renderInApp(<ComparisonItemCard item={{id: 1}} index={0} count={2} categoryId={5} />, {store});
    await press('Добавить в корзину', 'Добавить в корзину');
    expect(addOrUpdateItemInCart.mock.calls.map(([qty]) => qty)).toEqual(sent);
  },
);

/** Renders a sold-out item of a comparison, and the sheet with its actions. */
const openSoldOut = (api: Parameters<typeof startTestStore>[0], status: ItemStatus = {}) => {
  const {store} = startTestStore(api, ...waitingListBindings);
  store.dispatch(userActions.userSuccess({id: 3}));
  const soldOut = {id: 1, is_available_in_settlement: true, ...status};
  store.dispatch(itemStatusActions.itemStatusSuccess({items: [soldOut]}, 'list'));
  renderInApp(
    <>
      <ComparisonItemCard item={{id: 1}} index={0} count={2} categoryId={5} />
      <SwipeModal />
    </>,
    {store},
  );
  return {store};
};

test.each([
  {
    title: 'a message confirms that an item was removed from the waiting list',
    removeItemInWaitingList: mockSuccess(),
    says: 'Товар удалён из листа ожидания',
  },
  {
    title: 'a message says that an item could not be removed from the waiting list',
    removeItemInWaitingList: mockClientError(),
    says: 'Не удалось убрать товар из листа ожидания. Попробуйте ещё раз',
  },
])('$title', async ({removeItemInWaitingList, says}) => {
  const {store} = openSoldOut({removeItemInWaitingList}, {is_in_waiting_list: true});
  await press('Подробнее', 'Убрать из листа ожидания');
  expect(store.getState().stuff.toastMessages.map(({text}) => text)).toEqual([says]);
});

test("while an item is being added to the waiting list, another press doesn't add it again", async () => {
  const addItemToWaitingList = jest.fn(() => new Promise(() => undefined));
  openSoldOut({addItemToWaitingList} as never);
  await press('Подробнее', 'В лист ожидания');
  await press('Подробнее', 'В лист ожидания');
  expect(addItemToWaitingList).toHaveBeenCalledTimes(1);
});
