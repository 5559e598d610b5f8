import {catalogActions} from 'App/store/catalog';
import {selectFilterItemsTotal, selectOrderedFilters} from 'App/store/catalog/filters';
import {answer, settle, startTestStore} from 'App/workers/testStore';
import {itemListBindings} from './itemLists';

const ask = (itemListID: string, choice: object) =>
  catalogActions.filtersRequest({
    itemListID,
    selectedFilters: {...choice},
    question: JSON.stringify(choice),
  });

test('a ready choice counts until one of its filters is taken back; lists don’t stop each other', async () => {
  const getItemListFilters = answer({filters: [{key: 'color'}], meta: {count: 3}});
  const {store} = startTestStore({getItemListFilters}, ...itemListBindings);
  store.dispatch(catalogActions.setFilterPage({id: 7, filters: {color: [1]}}, 'a'));
  store.dispatch(ask('a', {color: [1], size: [2]}));
  store.dispatch(ask('b', {}));
  await settle();
  store.dispatch(ask('a', {size: [2]}));
  await settle();
  expect(getItemListFilters.mock.calls).toMatchObject([
    [{itemListID: 'a', filterPage: {a: {id: 7}}}],
    [{itemListID: 'b'}],
    [{itemListID: 'a', filterPage: {}}],
  ]);
  expect(getItemListFilters.mock.calls[2]).not.toHaveProperty('0.filterPage.a');
  expect(Object.keys(store.getState().catalog.filters)).toEqual(['a', 'b']);
});

test('wishes have filters of their own', async () => {
  const getWishItems = answer({filters: [{key: 'category'}]});
  const {store} = startTestStore({getWishItems}, ...itemListBindings);
  const {params} = ask('wishList', {category: [1]});
  store.dispatch(catalogActions.filtersRequest({...params, isWish: true, collectionId: 5}));
  await settle();
  expect(getWishItems.mock.calls).toEqual([
    [1, undefined, {category: [1]}, 'RUB', 2, undefined, 5],
  ]);
  expect(store.getState().catalog.filters).toMatchObject({
    wishList: {data: [{key: 'category'}]},
  });
});

test('what the server sends empty is absent: the first categories have no parents', async () => {
  const filter = {key: 'category_tree', parents: null, values: [{id: 1, count: null}]};
  const getItemListFilters = answer({filters: [filter], meta: {count: null}} as never);
  const {store} = startTestStore({getItemListFilters}, ...itemListBindings);
  store.dispatch(ask('a', {}));
  await settle();
  const [stored] = selectOrderedFilters(store.getState(), 'a');
  expect(stored).not.toHaveProperty('parents');
  expect(selectFilterItemsTotal(store.getState(), 'a')).toBe(0);
});
