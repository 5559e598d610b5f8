import type {Api} from 'App/api/Api';
import type {AttachedFile} from 'App/api/records/file';
import {FixtureApi} from 'App/fixtures/FixtureApi';
import {claimActions, selectClaim, selectClaimData, selectPagedClaims} from 'App/store/claim';
import {toClaimQueryKey} from 'App/store/claim/state';
import {STALE} from 'App/store/pagedList';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {uploadBindings} from 'App/workers/uploadBindings';
import {claimBindings} from './claimBindings';

const start = (api: Partial<Api>) => {
  const {store, types} = startTestStore(api, ...claimBindings, ...uploadBindings);
  const run = async (action: Parameters<typeof store.dispatch>[0]) => {
    store.dispatch(action);
    for (let step = 0; step < 5; step += 1) {
      await flushPromises();
    }
    const state = store.getState();
    return {
      ...selectClaimData(state, claimId),
      listed: selectClaim(state, claimId),
      messages: state.stuff.toastMessages.map(({text}) => text),
      state,
    };
  };
  return {run, types};
};

let claimId = 3;
afterEach(() => {
  claimId = 3;
});

test('a claim can be created, filled in, submitted and cancelled', async () => {
  const {run} = start(FixtureApi);
  const onSuccess = jest.fn((id: number) => {
    claimId = id;
  });
  await run(claimActions.createClaimRequest(onSuccess));
  expect((await run(claimActions.claimListRequest({filter: 'draft'}))).listed?.images).toEqual([]);

  const {claimOrders} = await run(claimActions.claimOrdersRequest({claimId}));
  const orderId = claimOrders.items?.[0]?.id ?? 0;
  expect(
    await run(claimActions.setOrderInClaimRequest({claimId, orderId, selected: true})),
  ).toMatchObject({
    selectedOrdersCount: 1,
    claimOrders: {items: [{selected: true}, {selected: false}, {selected: false}]},
  });

  const {claimOrderItems} = await run(claimActions.claimItemsRequest({claimId}));
  const itemId = claimOrderItems.items?.[0]?.itemId ?? 0;
  const choice = {claimId, orderId, itemId, selected: true};
  expect(await run(claimActions.changeSelectedItemRequest(choice))).toMatchObject({
    selectedItemsCount: 1,
    claimOrderItems: {items: [{isSelected: true}, {isSelected: false}]},
  });

  const {actualClaim} = await run(claimActions.getClaimItemsRequest(claimId));
  const claimItemId = actualClaim.items?.[0]?.id ?? 0;
  for (const options of [{claimItemReasonId: 1}, {claimItemSolutionId: 1}]) {
    await run(claimActions.updateClaimItemRequest({claimId, claimItemId, options}));
  }
  const photos = [{path: 'a.jpg'}, {path: 'b.jpg'}];
  const filled = await run(
    claimActions.addPhotosInClaimItemRequest({claimId, claimItemId, photos}),
  );
  expect(filled).toMatchObject({
    needRefundDetails: true,
    actualClaim: {items: [{isFilled: true, files: [{url: 'a.jpg'}, {url: 'b.jpg'}]}]},
  });

  const selectAll = claimActions.changeAllItemsSelectedRequest(claimId, true);
  expect((await run(selectAll)).actualClaim.loadedKey).toBe(STALE);
  await run(claimActions.changeAllItemsSelectedRequest(claimId, false));
  await run(claimActions.changeSelectedItemRequest(choice));

  await run(claimActions.setStepClaimRequest({claimId, step: 'createdClaim'}));
  await run(claimActions.claimListRequest());
  const sent = await run(claimActions.claimRequest(claimId));
  expect(sent.listed).toMatchObject({canCancel: true, images: [expect.any(String)]});
  expect(sent.claimItems.items).toMatchObject([{orderId}]);
  const cancelled = await run(claimActions.claimCancelRequest({claimId, cancelReasonId: 1}));
  expect(cancelled.listed).toMatchObject({canCancel: false, claim_status: {title: 'Отменена'}});
});

test('a new claim reuses an empty draft, even after a restart, until the draft gets an order or is deleted', async () => {
  const create = async () => {
    const onSuccess = jest.fn();
    const {run} = start(FixtureApi);
    await run(claimActions.createClaimRequest(onSuccess));
    return onSuccess.mock.calls[0]?.[0];
  };
  const first = await create();
  expect(await create()).toBe(first);
  await FixtureApi.setOrderInClaim(first, 5, true);
  const second = await create();
  expect(second).not.toBe(first);
  await FixtureApi.deleteClaim(second);
  expect([first, second]).not.toContain(await create());
});

describe('a new claim about an order', () => {
  const LAST_DRAFT = 7;
  const NEW_DRAFT = 9;
  const onSuccess = jest.fn();
  const request = claimActions.createClaimFromOrdersListRequest({orderId: 5}, onSuccess);
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    {
      name: 'a double press creates only one claim about an order and opens its next step',
      setOrderInClaim: mockSuccess({selectedOrdersCount: 1}),
      openedClaims: [NEW_DRAFT],
      messageCount: 0,
    },
    {
      name: 'a new claim about an order shows a message if the server rejects the order',
      setOrderInClaim: mockClientError(),
      openedClaims: [],
      messageCount: 1,
    },
  ])('$name', async ({setOrderInClaim, openedClaims, messageCount}) => {
    onSuccess.mockClear();
    const createClaim = mockSuccess({id: NEW_DRAFT});
    const getClaimList = mockSuccess({items: []});
    const api = {getClaimList, createClaim, setOrderInClaim};
    const {store} = startTestStore(api, ...claimBindings);
    store.dispatch(request);
    store.dispatch(request);
    await jest.advanceTimersByTimeAsync(1000);
    expect(createClaim).toHaveBeenCalledTimes(1);
    expect(setOrderInClaim).toHaveBeenCalledWith(NEW_DRAFT, 5, true);
    expect(onSuccess.mock.calls.flat()).toEqual(openedClaims);
    expect(store.getState().stuff.toastMessages).toHaveLength(messageCount);
    expect(store.getState().claim.isCreating).toBe(false);
  });

  test.each([
    {
      name: 'a new claim about an order reuses an empty draft',
      selectedOrders: [],
      opens: LAST_DRAFT,
    },
    {
      name: 'a new claim about an order reuses a draft that contains only this order',
      selectedOrders: [5],
      opens: LAST_DRAFT,
    },
    {
      name: 'a new claim about an order gets a new draft if the last one contains another order',
      selectedOrders: [6],
      opens: NEW_DRAFT,
    },
    {
      name: 'a new claim about an order gets a new draft if the last one contains this order and another',
      selectedOrders: [5, 6],
      opens: NEW_DRAFT,
    },
  ])('$name', async ({selectedOrders, opens}) => {
    onSuccess.mockClear();
    // The app searches the draft for order 5, so the server lists no other orders.
    const items = selectedOrders.filter(id => id === 5).map(id => ({id, selected: true}));
    const api = {
      getClaimList: mockSuccess({items: [{id: LAST_DRAFT}]}),
      getClaimOrders: mockSuccess({items, selectedOrdersCount: selectedOrders.length}),
      createClaim: mockSuccess({id: NEW_DRAFT}),
      setOrderInClaim: mockSuccess({selectedOrdersCount: 1}),
    };
    startTestStore(api, ...claimBindings).store.dispatch(request);
    await jest.advanceTimersByTimeAsync(1000);
    expect(onSuccess).toHaveBeenCalledWith(opens);
  });
});

test.each([
  {
    case: 'appears if the server has saved it',
    text: 'Забыла фото',
    comments: ['Порвано', 'Забыла фото'],
    isSaved: true,
  },
  {
    case: 'is reported as failed if the server has not saved it',
    text: 'Порвано',
    comments: ['Порвано'],
    isSaved: false,
  },
])('after a lost response, a new comment in a claim $case', async ({text, comments, isSaved}) => {
  const toItems = (texts: string[]) =>
    mockSuccess({items: [{id: 8, comments: texts.map(saved => ({text: saved}))}]});
  const {run} = start({
    addClaimAdditionalComment: mockServerError(),
    getClaimItems: toItems(comments).mockImplementationOnce(toItems(['Порвано'])),
  });
  await run(claimActions.claimRequest(claimId));
  const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
  const comment = {claimId, itemId: 8, entityType: 'claim-item', comment: text};
  const {claimItems} = await run(claimActions.addItemCommentRequest({...comment, ...reply}));
  expect(claimItems.items?.[0]?.comments?.map(saved => saved.text)).toEqual(comments);
  expect(reply.onSuccess).toHaveBeenCalledTimes(isSaved ? 1 : 0);
  expect(reply.onFailure).toHaveBeenCalledTimes(isSaved ? 0 : 1);
});

const orders = {items: [{id: 5}, {id: 6}]};
const items = {
  items: [
    {id: 1, orderId: 5, isSelected: true},
    {id: 1, orderId: 6},
  ],
};

test('rejected changes of claims are undone, each with a message', async () => {
  const {run} = start({
    getClaimList: mockSuccess({items: [{id: 3}]}),
    getClaimOrders: mockSuccess(orders),
    getClaimOrderItems: mockSuccess(items),
    setOrderInClaim: mockClientError(),
    changeClaimItemSelected: mockClientError(),
    deleteClaim: mockClientError(),
    createClaim: mockSuccess(null) as never,
  });
  await run(claimActions.claimListRequest());
  await run(claimActions.claimOrdersRequest({claimId}));
  await run(claimActions.claimItemsRequest({claimId}));
  await run(claimActions.setOrderInClaimRequest({claimId, orderId: 6, selected: true}));
  const choice = {claimId, orderId: 5, itemId: 1, selected: false};
  await run(claimActions.changeSelectedItemRequest(choice));
  await run(claimActions.deleteClaimRequest(claimId));
  const left = await run(claimActions.createClaimRequest());
  expect(left).toMatchObject({
    listed: {id: 3},
    claimOrders: {items: [{id: 5}, {id: 6}]},
    claimOrderItems: {items: [{isSelected: true}, {orderId: 6}]},
    state: {claim: {isCreating: false}},
  });
  expect(left.messages).toHaveLength(4);
});

test('null fields of claims, orders and items are ignored', async () => {
  const {run} = start({
    getClaimList: mockSuccess({items: [{id: 3, images: null}]}),
    getClaimOrders: mockSuccess({items: [{id: 5, items: null}]}),
    getClaimItemsNew: mockSuccess({items: [{id: 8, files: null}]}),
    updateItemInClaimNew: mockSuccess({item: {id: 8, comment: 'Порвано', files: null}}),
  } as object);
  await run(claimActions.claimListRequest());
  await run(claimActions.claimOrdersRequest({claimId}));
  await run(claimActions.getClaimItemsRequest(claimId));
  const change = {claimId, claimItemId: 8, options: {comment: 'Порвано'}};
  const {listed, claimOrders, actualClaim} = await run(claimActions.updateClaimItemRequest(change));
  expect(listed).toEqual({id: 3});
  expect(claimOrders.items).toEqual([{id: 5}]);
  expect(actualClaim.items).toEqual([{id: 8, comment: 'Порвано'}]);
});

test.each([
  {
    name: 'are not marked as stale after a rejected change',
    setOrderInClaim: mockClientError(),
    loadedKey: toClaimQueryKey(),
  },
  {
    name: 'are marked as stale after a lost response to a change',
    setOrderInClaim: mockServerError(),
    loadedKey: STALE,
  },
])('the orders of a claim $name', async ({setOrderInClaim, loadedKey}) => {
  const {run} = start({getClaimOrders: mockSuccess(orders), setOrderInClaim});
  await run(claimActions.claimOrdersRequest({claimId}));
  const choice = {claimId, orderId: 6, selected: true};
  const {claimOrders} = await run(claimActions.setOrderInClaimRequest(choice));
  expect(claimOrders.loadedKey).toBe(loadedKey);
});

test.each([
  {change: 'added', action: claimActions.addAnotherItemsInClaimRequest({claimId, sids: ['7']})},
  {change: 'removed', action: claimActions.deleteItemInClaimRequest({claimId, claimItemId: 8})},
])('the items of a claim reload if an item is $change while they load', async ({action}) => {
  const getClaimOrderItems = mockSuccess({...items, selectedCount: 2});
  getClaimOrderItems.mockReturnValueOnce(new Promise(() => undefined));
  const api = {
    getClaimOrderItems,
    addAnotherItemsInClaim: mockSuccess([]),
    deleteItemInClaim: mockSuccess(),
  };
  const {run} = start(api as object);
  run(claimActions.claimItemsRequest({claimId}));
  expect((await run(action)).selectedItemsCount).toBe(2);
});

test('a deleted claim draft does not reappear if the list of claims was requested before the deletion', async () => {
  const getClaimList = mockSuccess({items: [{id: claimId}]});
  const {run} = start({getClaimList, deleteClaim: mockSuccess()});
  await run(claimActions.claimListRequest());
  let send: (claims: object) => void = () => undefined;
  const before = new Promise(resolve => {
    send = resolve;
  });
  getClaimList.mockReturnValueOnce(before as never).mockImplementation(mockSuccess({items: []}));
  run(claimActions.claimListRequest());
  await run(claimActions.deleteClaimRequest(claimId));
  send({ok: true, data: {items: [{id: claimId}]}});
  expect((await run(claimActions.claimsStatusesRequest())).listed).toBeUndefined();
});

test('in a claim, a search for an unknown order finds nothing, and a failed search keeps the loaded orders', async () => {
  const getClaimOrders = mockSuccess(orders);
  const {run} = start({getClaimOrders});
  await run(claimActions.claimOrdersRequest({claimId}));
  getClaimOrders.mockResolvedValueOnce({ok: false, status: 500} as never);
  const failed = await run(claimActions.claimOrdersRequest({claimId, query: '7'}));
  expect(failed.claimOrders).toMatchObject({...orders, failure: {page: 1}});
  getClaimOrders.mockResolvedValueOnce({ok: false, status: 400} as never);
  const unknown = await run(claimActions.claimOrdersRequest({claimId, query: '7'}));
  expect(unknown.claimOrders.items).toEqual([]);
  expect(unknown.claimOrders.failure).toBeUndefined();
});

test.each([
  ['without orders cannot create claims', mockSuccess({items: [], _meta: {totalCount: 0}}), false],
  ['with orders can create claims', mockSuccess({items: [], _meta: {totalCount: 2}}), true],
  ['whose orders fail to load can create claims', mockClientError(), true],
])('a user %s', async (_case, orderAnswer, isAllowed) => {
  const {run} = start({getClaimList: mockSuccess(), getOrderWithSelectedItem: orderAnswer});
  const {state} = await run(claimActions.claimListRequest({checkOrders: true}));
  expect(state.claim.isAllowed).toBe(isAllowed);
  expect(selectPagedClaims(state).items).toEqual([]);
});

describe('photos for a submitted claim', () => {
  const startUploads = () => {
    const addPhotoToClaimItem = mockSuccess({id: 8});
    const getUpdatedClaimItem = mockSuccess({item: {id: 4, files: [{id: 7}]}});
    const {run} = start({
      addPhotoToClaimItem,
      getUpdatedClaimItem: getUpdatedClaimItem as never,
    });
    const send = async (photos: AttachedFile[]) => {
      addPhotoToClaimItem.mockClear();
      const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
      const fields = {claimId, claimItemId: 4, photos, ...reply};
      await run(claimActions.addPhotosInClaimItemRequest(fields));
      const [errors] = reply.onFailure.mock.calls[0] ?? [];
      const sent = addPhotoToClaimItem.mock.calls.map(([, file]) => (file as AttachedFile).path);
      return {sent, errors, isDone: reply.onSuccess.mock.calls.length === 1};
    };
    return {addPhotoToClaimItem, send};
  };
  const [a, b] = [
    {path: 'a', name: 'a.jpg'},
    {path: 'b', name: 'b.jpg'},
  ];

  test('none of the files for a claim is sent if one of them is too large', async () => {
    const size = 51 * 1024 * 1024;
    const files = [{path: 'c', name: 'c.mp4', size}, a, {path: 'd', name: 'd.mp4', size}];
    const file_path = 'Не удалось загрузить: c.mp4, d.mp4\nПроверьте требования к файлам';
    expect(await startUploads().send(files)).toEqual({
      sent: [],
      errors: {file_path},
      isDone: false,
    });
  });

  test('after a failed upload, only the claim photos that have not arrived are sent again', async () => {
    const {addPhotoToClaimItem, send} = startUploads();
    addPhotoToClaimItem.mockResolvedValueOnce({ok: false, status: 500} as never);
    expect(await send([a, b])).toMatchObject({
      sent: ['a', 'b'],
      errors: {file_path: expect.stringContaining('a.jpg')},
    });
    expect(await send([a, b])).toEqual({sent: ['a'], errors: undefined, isDone: true});
  });
});

test('if the response to submitting a claim is lost, the claim counts as submitted only if the server says so', async () => {
  const lost = jest.fn(async () => ({ok: false, problem: 'TIMEOUT_ERROR'}) as const);
  const getClaimInfo = mockSuccess({id: 3, step: {current: 'choiceReasons'}});
  const {run} = start({setStepClaim: lost as never, getClaimInfo: getClaimInfo as never});
  const send = async () => {
    const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
    const step = 'createdClaim' as const;
    const {messages} = await run(claimActions.setStepClaimRequest({claimId, step, ...reply}));
    return {
      successes: reply.onSuccess.mock.calls.length,
      failures: reply.onFailure.mock.calls.length,
      messageCount: messages.length,
    };
  };
  expect(await send()).toEqual({successes: 0, failures: 1, messageCount: 0});
  getClaimInfo.mockResolvedValue({ok: true, data: {step: {current: 'createdClaim'}}} as never);
  expect(await send()).toEqual({successes: 1, failures: 0, messageCount: 1});
});

test('going back a step while the claim is being submitted does not undo the submission', async () => {
  const setStepClaim = mockSuccess();
  const {run} = start({setStepClaim});
  run(claimActions.setStepClaimRequest({claimId, step: 'createdClaim'}));
  await run(claimActions.setStepClaimRequest({claimId, step: 'choiceOrders'}));
  expect(setStepClaim.mock.calls).toEqual([[claimId, {step: 'createdClaim'}]]);
});

test.each([
  {name: 'a timeout', status: undefined},
  {name: 'a gateway timeout', status: 504},
])(
  'if cancelling a claim ends in $name, the claim counts as cancelled only if the server says so',
  async ({status}) => {
    const claimCancel = async () => ({ok: false, status, problem: 'TIMEOUT_ERROR'}) as const;
    const getClaimInfo = mockSuccess({id: 3, canCancel: true});
    const getClaimList = mockSuccess({items: [{id: 3, canCancel: true}]});
    const {run} = start({claimCancel, getClaimInfo, getClaimList});
    await run(claimActions.claimListRequest());
    const cancel = async () => {
      const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
      const {listed} = await run(claimActions.claimCancelRequest({claimId, ...reply}));
      return {
        successes: reply.onSuccess.mock.calls.length,
        failures: reply.onFailure.mock.calls.length,
        canCancel: listed?.canCancel,
      };
    };
    expect(await cancel()).toEqual({successes: 0, failures: 1, canCancel: true});
    getClaimInfo.mockResolvedValue({ok: true, data: {id: 3, canCancel: false}} as never);
    expect(await cancel()).toEqual({successes: 1, failures: 0, canCancel: false});
  },
);
