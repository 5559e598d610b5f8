import type {ApiResponse} from 'App/api/ApiResponse';
import {catalogActions} from 'App/store/catalog';
import {toComparisonKey} from 'App/store/catalog/state';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {comparisonBindings} from './comparisonBindings';

jest.mock('App/analytics/reportCaughtError');

test('an item or a list that is removed while the comparison reloads does not reappear', async () => {
  /** Each function sends a delayed response with the data from before the removal. */
  const late: (() => void)[] = [];
  const answerLate = <Data>(before: Data, now: Data) =>
    mockSuccess(now).mockImplementationOnce(
      () =>
        new Promise<ApiResponse<Data>>(resolve => {
          late.push(() => resolve({ok: true, status: 200, data: before}));
        }),
    );
  const [gone, kept] = [
    {id: '7', sid: '70'},
    {id: '8', sid: '80'},
  ] as const;
  const {store} = startTestStore(
    {
      getComparisonLists: answerLate([{id: 2, count: 2}, {id: 3}], [{id: 2, count: 1}]),
      getComparisonItems: answerLate([gone, kept], [kept]),
      removeItemFromCompare: mockSuccess(),
      removeComparisonList: mockSuccess(),
    },
    ...comparisonBindings,
    ...itemListBindings,
  );
  const itemListID = toComparisonKey(2);
  store.dispatch(catalogActions.getComparisonListsRequest('mine?'));
  store.dispatch(catalogActions.itemListRequest({itemListID, comparisonId: 2, queryKey: 'all'}));
  await flushPromises();
  store.dispatch(catalogActions.removeItemFromCompare({itemId: 7, categoryId: 2}));
  store.dispatch(catalogActions.removeComparisonListRequest(3));
  await flushPromises();
  for (const send of late) {
    send();
  }
  await flushPromises();
  const {comparisonLists, itemLists} = store.getState().catalog;
  expect(comparisonLists.data).toEqual([{id: 2, count: 1}]);
  expect(itemLists[itemListID]?.items).toMatchObject([{id: 8}]);
});

test('if a change of the item comparison throws, it no longer counts as pending', async () => {
  const breaking = () => {
    throw new Error('broken');
  };
  const {store} = startTestStore(
    {
      addItemsToCompare: breaking,
      removeItemFromCompare: breaking,
      removeComparisonList: breaking,
    },
    ...comparisonBindings,
  );
  store.dispatch(catalogActions.addItemsToCompare(6));
  store.dispatch(catalogActions.removeItemFromCompare({itemId: 7, categoryId: 2}));
  store.dispatch(catalogActions.removeComparisonListRequest(3));
  await flushPromises();
  expect(store.getState().catalog.comparing).toEqual({});
});
