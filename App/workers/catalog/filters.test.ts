import {catalogActions} from 'App/store/catalog';
import {selectFilterItemsTotal, selectOrderedFilters} from 'App/store/catalog/filters';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {itemListBindings} from './itemLists';

const ask = (itemListID: string, choice: object) =>
  catalogActions.filtersRequest({
    itemListID,
    selectedFilters: {...choice},
    queryKey: JSON.stringify(choice),
  });

test('filter requests contain the id of a page with preset filters until the user removes one of these filters', async () => {
  const getItemListFilters = mockSuccess({filters: [{key: 'color'}], meta: {count: 3}});
  const {store} = startTestStore({getItemListFilters}, ...itemListBindings);
  store.dispatch(catalogActions.setFilterPage({id: 7, filters: {color: [1]}}, 'a'));
  store.dispatch(ask('a', {color: [1], size: [2]}));
  await flushPromises();
  store.dispatch(ask('a', {size: [2]}));
  await flushPromises();
  expect(getItemListFilters.mock.calls).toMatchObject([
    [{itemListID: 'a', filterPage: {a: {id: 7}}}],
    [{itemListID: 'a', filterPage: {}}],
  ]);
  expect(getItemListFilters.mock.calls[1]).not.toHaveProperty('0.filterPage.a');
});

test('the filters of two item lists load in parallel', async () => {
  const getItemListFilters = mockSuccess({filters: [{key: 'color'}], meta: {count: 3}});
  const {store} = startTestStore({getItemListFilters}, ...itemListBindings);
  store.dispatch(ask('a', {}));
  store.dispatch(ask('b', {}));
  await flushPromises();
  expect(store.getState().catalog.filters).toMatchObject({
    a: {data: [{key: 'color'}]},
    b: {data: [{key: 'color'}]},
  });
});

test('the filters for a collection of favourites are requested from the favourites API, not from the catalogue API', async () => {
  const getWishItems = mockSuccess({filters: [{key: 'category'}]});
  const {store} = startTestStore({getWishItems}, ...itemListBindings);
  const {params} = ask('wishList', {category: [1]});
  store.dispatch(catalogActions.filtersRequest({...params, isWish: true, collectionId: 5}));
  await flushPromises();
  expect(getWishItems.mock.calls).toEqual([
    [1, undefined, {category: [1]}, 'RUB', 2, undefined, 5],
  ]);
  expect(store.getState().catalog.filters).toMatchObject({
    wishList: {data: [{key: 'category'}]},
  });
});

test('null fields of filters are ignored', async () => {
  const filter = {key: 'category_tree', parents: null, values: [{id: 1, count: null}]};
  const getItemListFilters = mockSuccess({filters: [filter], meta: {count: null}} as never);
  const {store} = startTestStore({getItemListFilters}, ...itemListBindings);
  store.dispatch(ask('a', {}));
  await flushPromises();
  const [stored] = selectOrderedFilters(store.getState(), 'a');
  expect(stored).not.toHaveProperty('parents');
  expect(selectFilterItemsTotal(store.getState(), 'a')).toBe(0);
});
