import type {ItemListAnswer} from 'App/api/records/itemList';
import {catalogActions} from 'App/store/catalog';
import {selectGoodsPages} from 'App/store/catalog/itemLists';
import {selectSortItem} from 'App/store/catalog/sorts';
import {itemStatusActions} from 'App/store/itemStatus';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {itemListBindings} from './itemLists';

const ask = (params: object = {}) =>
  catalogActions.itemListRequest({itemListID: 'Search-1', page: 1, question: 'q', ...params});

test('only the newest question of a list is answered; other lists load beside it', async () => {
  const answers: ((data: ItemListAnswer) => void)[] = [];
  const getItemList = jest.fn(
    () =>
      new Promise<{ok: true; status: number; data: ItemListAnswer}>(resolve => {
        answers.push(data => resolve({ok: true, status: 200, data}));
      }),
  );
  const {store} = startTestStore({getItemList}, ...itemListBindings);
  store.dispatch(ask({question: 'old'}));
  store.dispatch(ask({itemListID: 'other'}));
  await settle();
  store.dispatch(ask({question: 'new'}));
  await settle();
  answers[2]?.({items: [{id: 2}]});
  answers[0]?.({items: [{id: 1}]});
  answers[1]?.({items: [{id: 3}]});
  await settle();
  const state = store.getState();
  expect(state.catalog.itemLists).toMatchObject({
    'Search-1': {items: [{id: 2}]},
    other: {items: [{id: 3}]},
  });
  expect(selectGoodsPages(state, 'Search-1')).toMatchObject({answered: 'new', asked: undefined});
});

test('a page brings dates and statuses of its items; the first one of a search is remembered', async () => {
  const data = {items: [{id: 5, sid: 50, name: 'Кружка', url: '/5/'}], meta: {totalCount: 1}};
  const {store, types} = startTestStore({getItemList: answer(data)}, ...itemListBindings);
  store.dispatch(ask({q: 'кружка'}));
  await settle();
  expect(types()).toContain(catalogActions.itemsDeliveryRequest.type);
  expect(store.getState().user.searchHistory).toEqual([
    {type: 'item', id: 5, sid: 50, name: 'Кружка', url: '/5/'},
  ]);
});

test('a query that a page answers is no search', async () => {
  const {store} = startTestStore(
    {getItemList: answer({redirectTo: '/hits/'})},
    ...itemListBindings,
  );
  store.dispatch(ask({q: 'хиты'}));
  await settle();
  expect(selectGoodsPages(store.getState(), 'Search-1')).toMatchObject({redirectTo: '/hits/'});
  expect(store.getState().user.searchHistory).toEqual([]);
});

test.each([
  {name: 'arrive with their statuses', api: answer({items: [{id: 5}]}), items: [{id: 5}]},
  {name: 'fail', api: refuse(), items: undefined},
])('items by their ids $name', async ({api, items}) => {
  const {store, actions} = startTestStore({getItemsByField: api}, ...itemListBindings);
  store.dispatch(catalogActions.itemsByIdsRequest('5,6', 'list'));
  await settle();
  expect(api).toHaveBeenCalledWith('id', '5,6', 'RUB');
  expect(store.getState().catalog.itemLists.list?.items).toEqual(items);
  const request = itemStatusActions.itemStatusRequest({ids: '5,6', listId: 'list'});
  expect(actions.filter(({type}) => type === request.type)).toEqual(items ? [request] : []);
});

test('lists that can’t be sorted come as they are', async () => {
  const getSortList = answer({items: [{component: 'Reviews', items: null}]});
  const {store} = startTestStore({getSortList} as object, ...itemListBindings);
  store.dispatch(catalogActions.sortListRequest());
  await settle();
  expect(selectSortItem(store.getState(), 'Reviews')).toBeUndefined();
});

test('compared items are known by the same ids as all others', async () => {
  const getComparisonItems = answer([{id: '5', sid: '50', name: 'Кружка', price: 490}]);
  const {store} = startTestStore({getComparisonItems}, ...itemListBindings);
  store.dispatch(ask({comparisonId: 687}));
  await settle();
  expect(store.getState().catalog.itemLists['Search-1']?.items).toMatchObject([{id: 5, sid: 50}]);
});
