import type {ApiResponse} from 'App/api/ApiResponse';
import {
  claimActions,
  selectClaimData,
  selectIsItemInClaim,
  selectIsOrderInClaim,
} from 'App/store/claim';
import {toOrderedItemId} from 'App/store/claim/state';
import {STALE} from 'App/store/pagedList';
import {range} from 'es-toolkit/math/range';
import {claimBindings} from './claim/claimBindings';
import {createSeededRandom, startTestStore} from './testStore';

const claimId = 3;
/** Ids of the orders or items that can be selected for the claim. */
const IDS = range(1, 6);
const orderId = 7;
const OK = {isDone: true};
const REFUSED = {isDone: false, failure: {ok: false, status: 422, problem: 'CLIENT_ERROR'}};
const LOST = {isDone: true, failure: {ok: false, problem: 'TIMEOUT_ERROR'}};
const NOT_ARRIVED = {isDone: false, failure: {ok: false, problem: 'TIMEOUT_ERROR'}};
type Outcome = {isDone: boolean; failure?: object};

/**
 * Starts the app with a mock server that stores a claim's orders or items. `next` returns the
 * outcome of a request and its delays.
 */
const openClaim = (
  next: () => {outcome: Outcome; before: number; after: number},
  kind: 'orders' | 'items' = 'orders',
) => {
  const areItems = kind === 'items';
  const chosen = new Set<number>();
  const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
  const exchange = async (work: () => object) => {
    const {outcome, before, after} = next();
    await wait(before);
    const data = outcome.isDone ? work() : undefined;
    await wait(after);
    return (outcome.failure ?? {ok: true, status: 200, data}) as ApiResponse<never>;
  };
  const setOrderInClaim = jest.fn((_claimId: number, orderId: number, selected: boolean) =>
    exchange(() => {
      chosen[selected ? 'add' : 'delete'](orderId);
      return {selectedOrdersCount: chosen.size};
    }),
  );
  const getClaimOrders = () =>
    exchange(() => ({
      items: IDS.map(id => ({id, selected: chosen.has(id)})),
      selectedOrdersCount: chosen.size,
    }));
  const countItems = () => ({
    selectedCount: chosen.size,
    selectedProductsCount: chosen.size,
    isAllSelected: chosen.size === IDS.length,
  });
  const items = {
    changeClaimItemSelected: (_claimId: unknown, id: unknown, {selected}: {selected: boolean}) =>
      exchange(() => {
        chosen[selected ? 'add' : 'delete'](Number(id));
        return countItems();
      }),
    changeClaimAllItemSelected: (_claimId: unknown, selected: boolean) =>
      exchange(() => {
        for (const id of IDS) {
          chosen[selected ? 'add' : 'delete'](id);
        }
        return countItems();
      }),
    getClaimOrderItems: () =>
      exchange(() => ({
        ...countItems(),
        items: IDS.map(id => ({id, orderId, isSelected: chosen.has(id)})),
      })),
  };
  const {store} = startTestStore({setOrderInClaim, getClaimOrders, ...items}, ...claimBindings);
  const {dispatch, getState} = store;
  const load = () =>
    dispatch(claimActions[areItems ? 'claimItemsRequest' : 'claimOrdersRequest']({claimId}));
  const read = () => selectClaimData(getState(), claimId);
  return {
    chosen,
    load,
    setOrderInClaim,
    /** Reloads stale data, as the focused screen does. */
    keepInStep: () => {
      const {pending, loadedKey, failure} = read()[areItems ? 'claimOrderItems' : 'claimOrders'];
      if (!pending && (failure || loadedKey === STALE)) {
        load();
      }
    },
    tick: (id: number, selected: boolean) =>
      dispatch(
        areItems
          ? claimActions.changeSelectedItemRequest({claimId, orderId, itemId: id, selected})
          : claimActions.setOrderInClaimRequest({claimId, orderId: id, selected}),
      ),
    tickAll: (selected: boolean) =>
      dispatch(claimActions.changeAllItemsSelectedRequest(claimId, selected)),
    shown: () =>
      IDS.filter(id =>
        areItems
          ? selectIsItemInClaim(getState(), claimId, toOrderedItemId(orderId, id))
          : selectIsOrderInClaim(getState(), claimId, id),
      ),
    count: () => read()[areItems ? 'selectedItemsCount' : 'selectedOrdersCount'],
    messages: () => getState().stuff.toastMessages.length,
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const rest = (ms: number) => jest.advanceTimersByTimeAsync(ms);

test.each([
  {
    name: 'stays deselected if the server rejects both changes',
    outcomes: [REFUSED, REFUSED],
    shown: [],
    messages: 0,
  },
  {
    name: 'is selected again if the server rejects only the deselection',
    outcomes: [OK, REFUSED],
    shown: [1],
    messages: 1,
  },
  {
    name: 'stays deselected if the server rejects only the selection',
    outcomes: [REFUSED, OK],
    shown: [],
    messages: 0,
  },
])(
  'an order that is quickly selected and deselected in a claim $name',
  async ({outcomes, shown, messages}) => {
    const nextOutcomes = [OK, ...outcomes];
    const claim = openClaim(() => ({outcome: nextOutcomes.shift() ?? OK, before: 50, after: 50}));
    claim.load();
    await rest(200);
    claim.tick(1, true);
    expect(claim.shown()).toEqual([1]);
    claim.tick(1, false);
    expect(claim.shown()).toEqual([]);
    await rest(50);
    expect(claim.setOrderInClaim).toHaveBeenCalledTimes(1);
    await rest(500);
    expect([claim.shown(), claim.messages()]).toEqual([shown, messages]);
  },
);

test('changes of different claim items are sent in parallel, but changes of the same item one after another', async () => {
  const updateItemInClaimNew = jest.fn(async (..._args: unknown[]) => {
    await new Promise(resolve => setTimeout(resolve, 100));
    return {ok: true as const, status: 200};
  });
  const {store} = startTestStore({updateItemInClaimNew}, ...claimBindings);
  const save = (claimItemId: number, comment: string) =>
    store.dispatch(claimActions.updateClaimItemRequest({claimId, claimItemId, options: {comment}}));
  save(4, 'а');
  save(4, 'аб');
  save(5, 'в');
  await rest(50);
  expect(updateItemInClaimNew.mock.calls).toEqual([
    [4, {comment: 'а'}],
    [5, {comment: 'в'}],
  ]);
  await rest(100);
  expect(updateItemInClaimNew).toHaveBeenLastCalledWith(4, {comment: 'аб'});
});

test.each([
  [1, 'orders'],
  [2, 'orders'],
  [3, 'items'],
  [4, 'items'],
] as const)(
  'after random changes and failures, the selection in a claim matches the server (seed %i, %s)',
  async (seed, kind) => {
    const random = createSeededRandom(seed);
    let isUnsteady = false;
    const claim = openClaim(
      () => ({
        outcome: [OK, OK, REFUSED, LOST, NOT_ARRIVED][isUnsteady ? random(5) : 0] ?? OK,
        before: random(300),
        after: random(300),
      }),
      kind,
    );
    claim.load();
    await rest(1000);
    isUnsteady = true;
    for (let change = 0; change < 300; change++) {
      const id = IDS[random(IDS.length)] ?? 1;
      const selected = !claim.shown().includes(id);
      claim.tick(id, selected);
      expect(claim.shown().includes(id)).toBe(selected);
      if (kind === 'items' && random(5) === 0) {
        claim.tickAll(selected);
      }
      if (random(5) === 0) {
        claim.load();
      }
      await rest(random(700));
      claim.keepInStep();
    }
    isUnsteady = false;
    await rest(200_000);
    claim.keepInStep();
    await rest(1000);
    expect(claim.shown()).toEqual([...claim.chosen].sort());
    expect(claim.count()).toBe(claim.chosen.size);
  },
);
