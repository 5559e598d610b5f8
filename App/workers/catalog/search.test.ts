import type {ItemListRequestParams} from 'App/api/records/itemList';
import type {ServerSearchHints} from 'App/api/records/search';
import {catalogActions} from 'App/store/catalog';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {itemListBindings} from './itemLists';
import {searchBindings} from './searchBindings';

jest.mock('App/analytics/reportCaughtError');

jest.useFakeTimers({doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick']});

const pass = async (milliseconds: number) => {
  await jest.advanceTimersByTimeAsync(milliseconds);
};

test('search hints load only when the user stops typing', async () => {
  const getSearchHints = mockSuccess<ServerSearchHints>({
    infoLinks: null,
    trademarks: {items: [null as never, {name: 'Очаг'}]},
  });
  const {store} = startTestStore({getSearchHints}, ...searchBindings);
  for (const q of ['к', 'кр', 'кру']) {
    store.dispatch(catalogActions.setSearchQuery(q));
    store.dispatch(catalogActions.searchHintsRequest({q, queryKey: q}));
    await pass(100);
  }
  await pass(1000);
  expect(getSearchHints.mock.calls).toEqual([['кру']]);
  expect(store.getState().catalog.searchHint).toMatchObject({
    loadedKey: 'кру',
    data: {infoLinks: [], trademarks: [{name: 'Очаг'}]},
  });
});

test.each([
  {
    name: 'null instead of the items of a search recommendation counts as an empty list',
    sent: [{type: 'items', items: null}],
    shown: {loadedKey: 'q', data: [{type: 'items', items: []}]},
  },
  {
    name: 'null instead of search recommendations counts as an empty list',
    sent: null,
    shown: {loadedKey: 'q', data: []},
  },
  {
    name: 'search recommendations that are not a list count as a failure',
    sent: {items: []},
    shown: {failure: {key: 'q'}},
  },
])('$name', async ({sent, shown}) => {
  const {store} = startTestStore(
    {getSearchRecommendations: mockSuccess(sent as never)},
    ...searchBindings,
  );
  store.dispatch(
    catalogActions.searchRecommendationsRequest({isEmptyHistory: true, queryKey: 'q'}),
  );
  await pass(0);
  expect(store.getState().catalog.searchRecommendations).toEqual(shown);
});

test.each([
  ['returns the items that it finds', mockSuccess({}), mockSuccess({ids: [3, 1]}), [[3, 1]]],
  ['succeeds even if it finds no items', mockSuccess({}), mockSuccess({}), [[]]],
  [
    'fails if the photo cannot be analysed',
    mockSuccess({}),
    mockSuccess({ids: [], errors: ['too dark']}),
    'failure',
  ],
  [
    'fails if the photo is rejected',
    mockSuccess({errors: ['too dark']}),
    mockSuccess({ids: [3]}),
    'failure',
  ],
  ['fails if the photo cannot be uploaded', mockClientError(), mockSuccess({ids: [3]}), 'failure'],
  [
    'fails if a request throws',
    mockSuccess({}),
    mockSuccess({ids: [3]}).mockRejectedValue(new Error()),
    'failure',
  ],
])('a photo search %s', async (_case, requestItemsFromPhoto, getItemsFromPhoto, outcome) => {
  const {store} = startTestStore({requestItemsFromPhoto, getItemsFromPhoto}, ...searchBindings);
  const onSuccess = jest.fn();
  const onFailure = jest.fn();
  const searchPhoto = {uri: 'me.jpg'};
  store.dispatch(catalogActions.sendSearchPhotoRequest({searchPhoto, onSuccess, onFailure}));
  await pass(5000);
  expect(onFailure).toHaveBeenCalledTimes(outcome === 'failure' ? 1 : 0);
  expect(onSuccess.mock.calls).toEqual(outcome === 'failure' ? [] : [outcome]);
  // In browsers, analytics has no visitor id, so the saga must create one.
  const [, uid] = requestItemsFromPhoto.mock.lastCall as unknown[];
  expect(uid).toBeTruthy();
  expect((getItemsFromPhoto.mock.lastCall as unknown[] | undefined)?.[0] ?? uid).toBe(uid);
});

test('items found by photo keep the order of the search results, and items that are no longer sold are skipped', async () => {
  const foundIds = Array.from({length: 45}, (_, index) => 100 - index);
  const getItemsByField = jest.fn(async (_field: string, ids: number[]) => ({
    ok: true,
    status: 200,
    data: {
      items: ids
        .filter(id => id !== 99)
        .sort((a, b) => a - b)
        .map(id => ({id})),
      meta: {badges: [{type: 'b-hit', textColor: '#0A8743'}], totalCount: ids.length},
    },
  }));
  const {store} = startTestStore({getItemsByField} as never, ...itemListBindings);
  const load = async (page: number) => {
    const params: ItemListRequestParams = {foundIds, page};
    store.dispatch(
      catalogActions.itemListRequest({...params, itemListID: 'SearchPhotoList-1', queryKey: 'all'}),
    );
    await pass(0);
    await pass(0);
  };
  for (const page of [1, 2, 3]) {
    await load(page);
  }
  const list = store.getState().catalog.itemLists['SearchPhotoList-1'];
  expect(list?.items?.map(({id}) => id)).toEqual(foundIds.filter(id => id !== 99));
  expect(getItemsByField.mock.lastCall?.[1]).toHaveLength(5);
  expect(list?.meta).toMatchObject({pageCount: 3, totalCount: 45});
  expect(store.getState().catalog.typeBadges).toHaveProperty('b-hit');
});

test('a photo or barcode search is reported as failed if its request throws', async () => {
  const breaking = () => {
    throw new Error('broken');
  };
  const api = {requestItemsFromPhoto: breaking, searchByBarcode: breaking};
  const {store} = startTestStore(api, ...searchBindings);
  const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
  store.dispatch(catalogActions.sendSearchPhotoRequest({searchPhoto: {uri: '1.jpg'}, ...reply}));
  store.dispatch(catalogActions.searchByBarcodeRequest({barcode: '46', ...reply}));
  await pass(0);
  expect(reply.onFailure).toHaveBeenCalledTimes(2);
});
