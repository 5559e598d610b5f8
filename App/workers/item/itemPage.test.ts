import {catalogActions} from 'App/store/catalog';
import {selectDeliveryTerms, selectItemPage} from 'App/store/catalog/itemPage';
import {locationActions} from 'App/store/location';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {itemPageBindings} from './itemPageBindings';

const missing = jest.fn(async () => ({ok: false, status: 404, problem: 'CLIENT_ERROR'}));

test.each([
  {
    outcome: 'shows the item after a successful response',
    getItem: mockSuccess({id: 7, name: 'Кружка'}),
    page: {isLoaded: true},
  },
  {
    outcome: 'says that there is no such item after an empty response',
    getItem: mockSuccess(null),
    page: {isMissing: true, hasFailed: false},
  },
  {
    outcome: 'says that there is no such item after a 404 response',
    getItem: missing,
    page: {isMissing: true, hasFailed: false},
  },
  {
    outcome: 'shows an error after any other failure',
    getItem: mockClientError(),
    page: {isMissing: false, hasFailed: true},
  },
])('the item page $outcome', async ({getItem, page}) => {
  const {store} = startTestStore({getItem} as never, ...itemPageBindings);
  store.dispatch(catalogActions.itemRequest({itemId: 7}));
  expect(selectItemPage(store.getState(), 7).isLoading).toBe(true);
  await flushPromises();
  expect(selectItemPage(store.getState(), 7)).toMatchObject({isLoading: false, ...page});
});

test('if two item pages load at the same time, each gets the options (such as sizes) of its own item', async () => {
  const getModifiersGroup = jest.fn(async (itemId: number) => ({
    ok: true,
    data: {items: [{items: [{id: itemId}]}, {title: 'Размер', items: null}]},
  }));
  const {store} = startTestStore({getModifiersGroup} as never, ...itemPageBindings);
  store.dispatch(catalogActions.getItemModifiersGroupRequest(1));
  store.dispatch(catalogActions.getItemModifiersGroupRequest(2));
  await flushPromises();
  expect(store.getState().catalog.itemModifierGroup).toEqual({
    1: [{items: [{id: 1}]}],
    2: [{items: [{id: 2}]}],
  });
});

test.each([
  {form: 'a list', sent: [{title: 'Очаг'}]},
  {form: 'an object with a list', sent: {items: [{title: 'Очаг'}]}},
  {form: 'null', sent: null},
])('the links on an item page are read correctly if the server sends $form', async ({sent}) => {
  const {store} = startTestStore(
    {getProductLinks: mockSuccess(sent)} as never,
    ...itemPageBindings,
  );
  store.dispatch(catalogActions.productLinksRequest(7));
  await flushPromises();
  expect(store.getState().catalog.productLinks?.[7]).toEqual(sent ? [{title: 'Очаг'}] : []);
});

test('after a change of city, the delivery terms of an item are no longer shown', async () => {
  const terms = {items: [{cost: 199}]};
  const getShuttleTypeView = mockSuccess(terms);
  const {store} = startTestStore({getShuttleTypeView} as never, ...itemPageBindings);
  store.dispatch(catalogActions.itemDeliveryRequest(7, true));
  await flushPromises();
  expect(selectDeliveryTerms(store.getState(), 7)?.terms).toEqual(terms);

  store.dispatch(locationActions.setCitySuccess({id: 5, name: 'Омск'}));
  expect(selectDeliveryTerms(store.getState(), 7)).toBeUndefined();
});
