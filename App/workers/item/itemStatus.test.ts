import {Api} from 'App/api/Api';
import type {ItemStatus} from 'App/api/records/item';
import {MutableConstants} from 'App/config/MutableConstants';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {locationActions} from 'App/store/location';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {root} from 'App/workers/root';
import {range} from 'es-toolkit/math/range';
import {applyMiddleware, createStore} from 'redux';
import createSagaMiddleware from 'redux-saga';

const {itemStatusRequest, clearItemStatusList} = itemStatusActions;
const getItemStatus = jest.spyOn(Api, 'getItemStatus');

/** Functions that send the server's responses, in the order of the requests. */
const answers: (() => Promise<void>)[] = [];

const start = () => {
  const workers = createSagaMiddleware();
  const types: string[] = [];
  const store = createStore(
    rootReducer,
    undefined,
    applyMiddleware(workers, () => next => action => {
      types.push((action as {type: string}).type);
      return next(action);
    }),
  );
  workers.run(root);
  const listed = (listId: string) =>
    Object.keys(store.getState().itemStatus.list[listId] ?? {}).length;
  return {...store, types, listed};
};

beforeEach(() => {
  jest.useFakeTimers();
  answers.length = 0;
  getItemStatus.mockReset().mockImplementation(
    ids =>
      new Promise(resolve => {
        answers.push(async () => {
          const items = [ids].flat().map((id): ItemStatus => ({id: Number(id)}));
          resolve({ok: true, status: 200, data: {items}});
          await jest.advanceTimersByTimeAsync(0);
        });
      }),
  );
  Object.assign(MutableConstants.screens, {activeScreen: 'main', lastCleared: ''});
  MutableConstants.idsUpdateItemStatus = [];
});
afterEach(() => jest.useRealTimers());

test('item statuses load in parallel batches of 100 items', async () => {
  const {dispatch, listed, types} = start();
  MutableConstants.idsUpdateItemStatus = [3, 900];
  dispatch(itemStatusRequest({ids: range(1, 251), withCheckRetail: true}));
  expect(getItemStatus.mock.calls.map(([ids]) => [ids].flat().length)).toEqual([100, 100, 50]);
  for (const answer of answers) {
    await answer();
  }
  expect(listed('main')).toBe(250);
  // Item 900 wasn't requested, so it still has to reload.
  expect(MutableConstants.idsUpdateItemStatus).toEqual([900]);
  expect(types.filter(type => type === cartActions.showRetailToast.type)).toHaveLength(1);
});

test.each([0, '', []])('no item status is requested if the ids are %j', ids => {
  const {dispatch, getState} = start();
  dispatch(itemStatusRequest({ids}));
  expect(getItemStatus).not.toHaveBeenCalled();
  expect(getState().itemStatus.fetching).toBe(false);
});

test('if item statuses fail to reload, the loaded ones stay, and the request is repeated', async () => {
  const {dispatch, getState, listed} = start();
  dispatch(itemStatusRequest({ids: 5}));
  await answers[0]?.();
  getItemStatus.mockResolvedValue({ok: false, problem: 'TIMEOUT_ERROR'});
  dispatch(itemStatusRequest({ids: 5}));
  await jest.advanceTimersByTimeAsync(5000);
  expect(getState().itemStatus.fetching).toBe(false);
  expect(listed('main')).toBe(1);
  getItemStatus.mockResolvedValue({ok: true, status: 200, data: {items: [{id: 6}]}});
  await jest.advanceTimersByTimeAsync(5000);
  expect(listed('main')).toBe(2);
});

test('when the user returns to the app after a long outage, the status of the open item loads', async () => {
  const {dispatch, listed} = start();
  getItemStatus.mockResolvedValue({ok: false, status: 503, problem: 'SERVER_ERROR'});
  dispatch(itemStatusRequest({ids: 5}));
  await jest.advanceTimersByTimeAsync(120_000);
  getItemStatus.mockResolvedValue({ok: true, status: 200, data: {items: [{id: 5}]}});
  dispatch(stuffActions.appReturned());
  await jest.advanceTimersByTimeAsync(0);
  expect(listed('main')).toBe(1);
});

test('item statuses that were requested repeatedly during an outage load only once per list afterwards', async () => {
  const {dispatch} = start();
  getItemStatus.mockResolvedValue({ok: false, status: 503, problem: 'SERVER_ERROR'});
  for (let asked = 0; asked < 5; asked++) {
    dispatch(itemStatusRequest({ids: 5}));
    dispatch(itemStatusRequest({ids: 5, listId: 'other'}));
    await jest.advanceTimersByTimeAsync(120_000);
  }
  getItemStatus.mockClear();
  dispatch(stuffActions.appReturned());
  await jest.advanceTimersByTimeAsync(0);
  expect(getItemStatus).toHaveBeenCalledTimes(2);
});

test('if the cart quantity of an item changes while its status loads, the status loads again', async () => {
  jest.spyOn(Api, 'addOrUpdateItemInCart').mockReturnValue(new Promise(() => undefined));
  const {dispatch, getState, listed} = start();
  const {itemStatusSuccess, update} = itemStatusActions;
  dispatch(itemStatusSuccess({items: [{id: 5, cart_item: {id: 1, qty: 1}}]}, 'main'));
  dispatch(itemStatusRequest({ids: [5, 6]}));
  const change = cartActions.cartUpdateItemRequest({item: {id: 5}, qty: 3});
  dispatch(change);
  dispatch(update(change, 3));
  await answers[0]?.();
  expect(getState().itemStatus.list.main?.[5]?.cart_item?.qty).toBe(3);
  expect(listed('main')).toBe(2);
  expect(getItemStatus.mock.calls.map(([ids]) => ids)).toEqual([[5, 6], [5]]);
});

test.each([
  {
    name: 'an item was added to the comparison',
    action: itemStatusActions.updateCompare([{itemId: 5, value: 2}]),
    asked: [5],
  },
  {
    name: 'an item was added to the waiting list',
    action: itemStatusActions.updateWaiting(5, true),
    asked: [5],
  },
  {
    name: 'the user changed the city',
    action: locationActions.setCitySuccess({id: 8, name: 'Омск'}),
    asked: [5, 6],
  },
])('item statuses load again if $name during the request', async ({action, asked}) => {
  const {dispatch, getState} = start();
  dispatch(locationActions.setCitySuccess({id: 7, name: 'Томск'}));
  dispatch(itemStatusRequest({ids: [5, 6]}));
  dispatch(action);
  await answers[0]?.();
  expect(getState().itemStatus.list.main?.[5]).toBeUndefined();
  expect(getItemStatus.mock.lastCall?.[0]).toEqual(asked);
});

test.each([
  {name: 'its list was cleared', action: clearItemStatusList('main')},
  {name: 'the user has signed out', action: userActions.logoutSuccess()},
])('an item status that arrives late is ignored if $name', async ({action}) => {
  const {dispatch, listed} = start();
  dispatch(itemStatusRequest({ids: 5}));
  dispatch(itemStatusRequest({ids: 6, listId: 'other'}));
  dispatch(action);
  await answers[0]?.();
  expect(listed('main')).toBe(0);
  await answers[1]?.();
  expect(listed('other')).toBe(action.type === 'LOGOUT_SUCCESS' ? 0 : 1);
});

test('item statuses that arrive for a closed screen are removed again, but those of the active screen stay', async () => {
  const {dispatch, listed} = start();
  for (const listId of ['main', 'gone']) {
    dispatch(clearItemStatusList(listId));
    dispatch(itemStatusActions.itemStatusSuccess({items: [{id: 5}]}, listId));
  }
  await jest.advanceTimersByTimeAsync(1000);
  expect([listed('main'), listed('gone')]).toEqual([1, 0]);
});

test("closing an item comparison doesn't remove the item statuses that load after the user reopens it", async () => {
  jest.spyOn(Api, 'getItemsDelivery').mockResolvedValue({ok: true, status: 200, data: []});
  const {dispatch, listed} = start();
  dispatch(stuffActions.clearScreen('comparison-2'));
  dispatch(
    catalogActions.itemListRequest({itemListID: 'comparison-2', comparisonId: 2, queryKey: 'all'}),
  );
  dispatch(catalogActions.itemsDeliveryRequest({itemsId: [5], listId: 'comparison-2'}));
  await jest.advanceTimersByTimeAsync(0);
  await answers[0]?.();
  expect(listed('comparison-2')).toBe(1);
  await jest.advanceTimersByTimeAsync(1000);
  expect(listed('comparison-2')).toBe(1);
});
