import type {ItemDelivery} from 'App/api/records/item';
import {MutableConstants} from 'App/config/MutableConstants';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {mockClientError, startTestStore} from 'App/workers/testStore';
import {range} from 'es-toolkit/math/range';
import {deliveryBindings} from './delivery';

const {itemsDeliveryRequest, clearItemsDelivery} = catalogActions;
const {itemStatusRequest} = itemStatusActions;

const pass = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

/** Starts the app with a mock API that takes 10 ms for each request. */
const start = () => {
  const getItemsDelivery = jest.fn(async (ids: string) => {
    await new Promise(resolve => setTimeout(resolve, 10));
    const data = ids.split(', ').map((id): ItemDelivery => ({id: Number(id)}));
    return {ok: true as const, status: 200, data};
  });
  const {store, actions} = startTestStore({getItemsDelivery}, ...deliveryBindings);
  return {
    dispatch: store.dispatch,
    calls: () => getItemsDelivery.mock.calls.map(([ids]) => ids),
    statuses: () => actions.filter(({type}) => type === itemStatusRequest.type),
    lists: () =>
      Object.entries(store.getState().catalog.itemsDelivery).map(
        ([listId, items]) => `${listId}: ${Object.keys(items)}`,
      ),
  };
};

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(MutableConstants.screens, {activeScreen: 'main', lastCleared: 'closed'});
});
afterEach(() => jest.useRealTimers());

test('delivery dates load in batches of 100 items, one batch after another', async () => {
  const {dispatch, calls, lists} = start();
  dispatch(itemsDeliveryRequest({itemsId: range(1, 231)}));
  dispatch(itemsDeliveryRequest({itemsId: [500], withoutStatus: true, listId: 'cart'}));
  const getSizes = () => calls().map(ids => ids.split(', ').length);
  await pass(5);
  expect(getSizes()).toEqual([100]);
  await pass(100);
  expect(getSizes()).toEqual([100, 100, 30, 1]);
  expect(lists()).toEqual([`main: ${range(1, 231)}`, 'cart: 500']);
});

test('item statuses load with the delivery dates, except for items whose cart quantity is being changed', async () => {
  const {dispatch, calls, statuses} = start();
  dispatch(cartActions.cartUpdateItemRequest({item: {id: 6}, qty: 2}));
  dispatch(itemsDeliveryRequest({itemsId: [5, 6, 7]}));
  dispatch(itemsDeliveryRequest({itemsId: [8], withoutStatus: true}));
  await pass(50);
  expect(calls()).toEqual(['5, 6, 7', '8']);
  expect(statuses()).toEqual([itemStatusRequest({ids: [5, 7], listId: 'main'})]);
});

test.each([
  {name: 'an empty list', request: itemsDeliveryRequest({itemsId: []})},
  {name: 'a closed screen', request: itemsDeliveryRequest({itemsId: [5], listId: 'closed'})},
])('no delivery dates are requested for $name', async ({request}) => {
  const {dispatch, calls} = start();
  dispatch(request);
  await pass(50);
  expect(calls()).toEqual([]);
});

test('closing a screen cancels only its own requests for delivery dates', async () => {
  const {dispatch, calls, lists} = start();
  dispatch(itemsDeliveryRequest({itemsId: [1], listId: 'item'}));
  dispatch(itemsDeliveryRequest({itemsId: [2], listId: 'main'}));
  dispatch(itemsDeliveryRequest({itemsId: [3], listId: 'item'}));
  await pass(5);
  dispatch(clearItemsDelivery('item'));
  await pass(50);
  expect(calls()).toEqual(['1', '2']);
  expect(lists()).toEqual(['main: 2']);
});

test.each([
  {name: 'a change of city or a sign-in', action: clearItemsDelivery()},
  {name: 'a sign-out', action: userActions.logoutSuccess()},
])('after $name, the delivery dates of all items on open screens reload', async ({action}) => {
  const {dispatch, calls, lists, statuses} = start();
  dispatch(itemsDeliveryRequest({itemsId: [1], withoutStatus: true, listId: 'main'}));
  dispatch(itemsDeliveryRequest({itemsId: [2], listId: 'item'}));
  await pass(50);
  dispatch(clearItemsDelivery('item'));
  dispatch(itemsDeliveryRequest({itemsId: [3], listId: 'cart'}));
  await pass(5);
  dispatch(action);
  await pass(50);
  expect(calls()).toEqual(['1', '2', '3', '1', '3']);
  expect(lists()).toEqual(['main: 1', 'cart: 3']);
  expect(statuses().slice(-2)).toEqual([
    itemStatusRequest({ids: [1], listId: 'main'}),
    itemStatusRequest({ids: [3], listId: 'cart'}),
  ]);
});

test('if the delivery dates of items fail to load, the item statuses still load', async () => {
  const {store, types} = startTestStore({getItemsDelivery: mockClientError()}, ...deliveryBindings);
  store.dispatch(itemsDeliveryRequest({itemsId: [5]}));
  await pass(5);
  expect(types().slice(1)).toEqual(['ITEM_STATUS_REQUEST']);
});
