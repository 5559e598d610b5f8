import type {Api} from 'App/api/Api';
import type {JPPurchase} from 'App/api/records/jp';
import {jpActions, requestsInOrderSelector, selectPurchase} from 'App/store/jp';
import {STALE} from 'App/store/pagedList';
import {selectUser, userActions} from 'App/store/user';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {jpBindings} from './jpBindings';

const PURCHASE = {id: 7, jp_purchase_selected_orders: [{order_id: 1}, {order_id: 2}]};

const toPurchase = (ids: string): JPPurchase => ({
  id: 7,
  jp_purchase_selected_orders: ids.split(',').map(id => ({order_id: Number(id)})),
});

const start = async (api: Partial<Api>) => {
  const {store, types} = startTestStore(
    {getPurchase: mockSuccess(PURCHASE), ...api},
    ...jpBindings,
  );
  const run = async (...actions: Parameters<typeof store.dispatch>[0][]) => {
    for (const action of actions) {
      store.dispatch(action);
    }
    for (let step = 0; step < 8; step += 1) {
      await flushPromises();
    }
    return store.getState();
  };
  store.dispatch(userActions.userSuccess({id: 3, active_jp_purchase: {id: 7}}));
  return {run, types};
};

const choose = (requestId: number, isInOrder = true) =>
  jpActions.addOrDeleteFromOrderRequest({requestId, isInOrder});

const chooseAll = jpActions.addOrDeleteAllFromOrderRequest;

/**
 * Mock API method that returns the purchase with the selected requests. `true` selects all of them,
 * and the selection `refused` is rejected.
 */
const takeSelection = (refused?: string) =>
  jest.fn(async (_purchaseId: number, ids: string | boolean) =>
    ids === refused
      ? {ok: false as const, status: 422, problem: 'CLIENT_ERROR' as const}
      : {ok: true as const, status: 200, data: toPurchase(ids === true ? '1,2,3' : String(ids))},
  );

test.each([
  {
    why: 'if an organiser quickly selects two orders, both are selected',
    presses: [choose(3), choose(4)],
    sent: ['1,2,3', '1,2,3,4'],
  },
  {
    why: 'if an organiser selects all orders and quickly deselects one, the others stay selected',
    presses: [chooseAll(true), choose(1, false)],
    sent: [true, '2,3'],
  },
  {
    why: 'if an organiser selects an order and quickly deselects it, it stays deselected',
    presses: [choose(3), choose(3, false)],
    sent: ['1,2,3', '1,2'],
  },
  {
    why: "if the server rejects the selection of an order, the organiser's next change does not include it",
    refused: '1,2,3',
    presses: [choose(3), choose(1, false)],
    sent: ['1,2,3', '2'],
  },
])('$why', async ({presses, refused, sent}) => {
  const take = takeSelection(refused);
  const {run} = await start({addToJPOrder: take, addToAllSelectedJPOrder: take});
  await run(jpActions.getPurchaseRequest(7));
  const state = await run(...presses);
  expect(take.mock.calls).toEqual(sent.map(ids => [7, ids]));
  expect(requestsInOrderSelector(state).join()).toBe(sent.at(-1));
});

test("an organiser cannot select participants' orders before the joint purchase has loaded", async () => {
  const addToJPOrder = takeSelection();
  const {run} = await start({addToJPOrder, getPurchase: mockClientError()});
  await run(jpActions.getPurchaseRequest(7));
  const state = await run(choose(3));
  expect(addToJPOrder).not.toHaveBeenCalled();
  expect(requestsInOrderSelector(state)).toEqual([]);
  expect(state.stuff.toastMessages).toHaveLength(1);
});

test("if one of several quick confirmations of participants' orders fails, only that one is undone", async () => {
  const updateJPOrder = jest.fn(async (id: number) =>
    id === 12
      ? {ok: false as const, status: 500, problem: 'SERVER_ERROR' as const}
      : {ok: true as const, status: 200, data: {order_id: id, jp_order_status_id: 8}},
  );
  const items = [10, 11, 12].map(id => ({id, jp_order: {jp_order_status_id: 7}}));
  const {run} = await start({updateJPOrder, getJPRequests: mockSuccess({items})});
  await run(jpActions.getRequestsRequest({queryKey: 'all', purchaseId: 7, page: 1, filter: 'all'}));
  const {jp} = await run(...[10, 11, 12].map(id => jpActions.confirmOrderRequest(id)));
  expect(jp.requests.items?.map(({jp_order}) => jp_order?.jp_order_status_id)).toEqual([8, 8, 7]);
});

test('a joint purchase opens only if the server confirms it', async () => {
  const onFailure = jest.fn();
  const refused = await start({openPurchase: mockClientError()});
  const before = await refused.run(jpActions.openPurchaseRequest({date: '', onFailure}));
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(selectUser(before)?.active_jp_purchase).toEqual({id: 7});

  const onSuccess = jest.fn();
  const {run} = await start({openPurchase: mockSuccess({id: 8, jp_status_id: 1})});
  const state = await run(jpActions.openPurchaseRequest({date: '2027-01-01 23:59', onSuccess}));
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(selectPurchase(state)).toEqual({id: 8, jp_status_id: 1});
});

test.each([
  {
    name: 'if the server rejects changes of a joint purchase, neither the purchase nor the user data reloads',
    fail: mockClientError,
    reloads: false,
  },
  {
    name: 'if the responses to changes of a joint purchase are lost, the purchase and the user data reload',
    fail: mockServerError,
    reloads: true,
  },
])('$name', async ({fail, reloads}) => {
  const {run, types} = await start({addToJPOrder: fail(), openPurchase: fail()});
  await run(jpActions.getPurchaseRequest(7));
  const {jp} = await run(choose(3), jpActions.openPurchaseRequest({date: ''}));
  expect(jp.purchase.loadedKey === STALE).toBe(reloads);
  expect(types().includes(userActions.userRequest.type)).toBe(reloads);
});

test.each([
  {change: "a participant's order is confirmed", action: jpActions.confirmOrderRequest(10)},
  {change: 'the purchase is closed', action: jpActions.closePurchaseRequest({purchaseId: 7})},
])('a pending request for the joint purchase restarts if $change', async ({action}) => {
  const closed = {...PURCHASE, jp_status_id: 2};
  const getPurchase = mockSuccess<JPPurchase>(closed);
  getPurchase.mockReturnValueOnce(new Promise(() => undefined));
  const {run} = await start({
    getPurchase,
    updateJPOrder: mockSuccess({}),
    closePurchase: mockSuccess(closed),
  });
  await run(jpActions.getPurchaseRequest(7), action);
  expect(getPurchase).toHaveBeenCalledTimes(2);
});

test('signing out removes all data about the participants of a joint purchase', async () => {
  const items = [{id: 10, jp_order: {name: 'Алла', phone: '79120000000'}}];
  const {run} = await start({getJPRequests: mockSuccess({items})});
  const loadRequests = jpActions.getRequestsRequest({
    queryKey: '',
    purchaseId: 7,
    page: 1,
    filter: 'all',
  });
  expect(JSON.stringify(await run(loadRequests))).toContain('79120000000');
  expect(JSON.stringify(await run(userActions.logoutSuccess()))).not.toContain('79120000000');
});
