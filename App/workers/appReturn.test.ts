import {getToday} from 'App/helpers/dates/timestamps';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {selectItemDeliveryDate} from 'App/store/catalog/delivery';
import {stuffActions} from 'App/store/stuff';
import {selectBuyerKeyParts} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {cartBindings} from './cart/cartBindings';
import {deliveryBindings} from './item/delivery';
import {startBindings} from './start/startBindings';
import {mockSuccess, startTestStore} from './testStore';

const wait = () => jest.advanceTimersByTimeAsync(100);

beforeEach(() => jest.useFakeTimers({now: new Date('2026-12-28T20:00:00')}));
afterEach(() => jest.useRealTimers());

/** Sets the store's day to that of the mocked clock, because the store starts with the real one. */
const start = (...[api, ...bindings]: Parameters<typeof startTestStore>) => {
  const started = startTestStore(api, ...startBindings, ...bindings);
  started.store.dispatch(stuffActions.dayBegan(getToday()));
  return started;
};

test.each([
  {
    name: 'the cart is loading',
    begin: cartActions.cartRequest({page: 2}),
    end: cartActions.cartSuccess({data: {}, page: 2}),
  },
  {
    name: 'a cart row is being removed',
    begin: cartActions.cartRemoveItemRequest({item: {id: 1}}),
    end: cartActions.cartRemoveItemSuccess({item: {id: 1}}),
  },
])(
  'if the user returns to the app while $name, the cart reloads afterwards',
  async ({begin, end}) => {
    const {store, actions} = start({});
    store.dispatch(begin);
    store.dispatch(stuffActions.appReturned());
    await wait();
    expect(actions).not.toContainEqual(cartActions.cartRequest({page: 1}));
    store.dispatch(end);
    await wait();
    expect(actions.at(-1)).toEqual(cartActions.cartRequest({page: 1}));
  },
);

test('if the cart fails to reload during an outage, all its loaded pages reload afterwards', async () => {
  const cart = {qty: 1, isDown: false};
  const getCart = async (page = 1) => ({
    ok: !cart.isDown,
    status: cart.isDown ? 503 : 200,
    data: {
      itemList: [{id: page, qty: cart.qty}],
      meta: {currentPage: page, pageCount: 2, perPage: 1, totalCount: 2},
      info: {partialPurchaseEnabled: true},
    },
  });
  const {store} = start({getCart} as object, ...cartBindings);
  const getRows = () => store.getState().cart.itemList.map(({id, qty}) => [id, qty]);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  for (const page of [1, 2]) {
    store.dispatch(cartActions.cartRequest({page}));
    await wait();
  }

  cart.isDown = true;
  store.dispatch(stuffActions.appReturned());
  await wait();
  cart.isDown = false;
  cart.qty = 2;
  store.dispatch(stuffActions.appReturned());
  await wait();
  expect(getRows()).toEqual([
    [1, 2],
    [2, 2],
  ]);

  cart.isDown = true;
  store.dispatch(stuffActions.appReturned());
  await jest.advanceTimersByTimeAsync(10 * 60 * 1000);
  cart.isDown = false;
  cart.qty = 3;
  store.dispatch(wishActions.wishCollectionsSuccess({}));
  await wait();
  expect(getRows()).toEqual([
    [1, 3],
    [2, 3],
  ]);
});

test('if the user returns to the app on a new day, the old delivery dates disappear until new ones have loaded', async () => {
  const getItemsDelivery = mockSuccess([{id: 5, deliveryDate: '30 декабря'}]);
  const {store} = start({getItemsDelivery}, ...deliveryBindings);
  const read = () => [
    selectItemDeliveryDate(store.getState(), 5),
    selectBuyerKeyParts(store.getState()),
  ];
  store.dispatch(catalogActions.itemsDeliveryRequest({itemsId: [5], listId: 'main'}));
  await wait();
  const [date, buyer] = read();
  expect(date).toBe('30 декабря');

  store.dispatch(stuffActions.appReturned());
  await wait();
  store.dispatch(cartActions.cartSuccess({data: {}}));
  await wait();
  expect(read()).toEqual([date, buyer]);

  jest.setSystemTime(new Date('2026-12-29T08:00:00'));
  store.dispatch(stuffActions.appReturned());
  await wait();
  expect(read()).toEqual([undefined, buyer]);
  getItemsDelivery.mockImplementation(mockSuccess([{id: 5, deliveryDate: '31 декабря'}]));
  store.dispatch(cartActions.cartSuccess({data: {}}));
  await wait();
  expect(read()).toEqual(['31 декабря', {...(buyer as object), day: getToday()}]);
});
