import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {blockActions} from 'App/store/block';
import {type BlockPage, blockPageActions, selectBlockPage} from 'App/store/blockPages';
import {stuffActions} from 'App/store/stuff';
import {blockBindings} from './blocks';
import {customRequestBindings} from './customRequests';
import {flushPromises, mockSuccess, startTestStore} from './testStore';

afterAll(() => setInstance());

const found: BlockPage = {name: 'OrderHistory', query: '28'};
const soldOut: BlockPage = {name: 'NotInStockOrderItems', uri: '/sold-out/'};

test.each([
  {
    name: 'the results of a search for orders appear on the order history page',
    action: 'SEARCH_ITEM_LIST_SUCCESS',
    key: 'order-history',
    page: found,
    isShown: true,
  },
  {
    name: 'the order history page ignores the results of another search',
    action: 'SEARCH_ITEM_LIST_SUCCESS',
    key: 'goods-orders-history',
    page: found,
    isShown: false,
  },
  {
    name: 'the sold-out items of an order appear on their own page',
    action: 'NOT_IN_STOCK_ORDER_ITEMS',
    page: soldOut,
    isShown: true,
  },
])('$name', async row => {
  const {name, ...params} = row.page;
  const getCurrentRoute = () => ({key: 'a', name, params}) as ActiveRoute;
  setInstance({getCurrentRoute} as Partial<NavigationHandle> as NavigationHandle);
  const items = [{component: 'Text'}];
  const {store} = startTestStore(
    {customGetRequest: mockSuccess({items})},
    ...blockBindings,
    ...customRequestBindings,
  );
  store.dispatch(
    stuffActions.customRequest(
      '/x/',
      {},
      {action: row.action, params: row.key ? {key: row.key} : {}},
    ),
  );
  await flushPromises();
  expect(selectBlockPage(store.getState(), row.page).data).toEqual(row.isShown ? items : undefined);
});

test.each([
  {
    name: "if the server rejects the request for a page, the page shows the server's message",
    status: 404,
    message: 'Заказ удалён',
    shown: 'Заказ удалён',
  },
  {
    name: "if a page fails to load because the session has ended, the server's message is not shown",
    status: 401,
    message: 'Unauthorized',
    shown: undefined,
  },
  {
    name: "if a page fails to load because of a server error, the server's message is not shown",
    status: 500,
    message: 'Internal Server Error',
    shown: undefined,
  },
])('$name', async ({status, message, shown}) => {
  const failure = {ok: false as const, status, problem: 'CLIENT_ERROR' as const, data: {message}};
  const {store} = startTestStore({getOrderById: async () => failure}, ...blockBindings);
  const page: BlockPage = {name: 'OrderInfo', orderId: 5};
  store.dispatch(blockPageActions.blockPageRequest(page, 'first'));
  await flushPromises();
  expect(selectBlockPage(store.getState(), page)).toMatchObject({
    failure: {key: 'first'},
    message: shown,
  });
});

test('if a row is deleted while the next page of a list loads, no other row is missing from the list', async () => {
  const rows = ['a', 'b', 'c', 'd', 'e'].map(name => ({name}));
  let onSecondPage = () => {};
  const customGetRequest = async (
    _uri: string,
    {row_num_after: first}: {row_num_after: number},
  ) => {
    const items = rows.slice(first, first + 2);
    if (first) {
      onSecondPage();
    }
    return {ok: true, status: 200, data: {items}};
  };
  const {store} = startTestStore({customGetRequest} as object, ...blockBindings);
  const loadPage = async (page: number) => {
    store.dispatch(blockActions.blockListRequest({key: 'a', uri: '/a/', page, queryKey: 'a'}));
    await flushPromises();
  };
  await loadPage(1);
  rows.shift();
  onSecondPage = () => {
    onSecondPage = () => {};
    store.dispatch(blockActions.addDeletedIndex({data: {}, key: 'a', index: 0}));
  };
  await loadPage(2);
  const names = store.getState().block.lists.a?.items?.map(({name}) => name);
  expect(names).toEqual(['a', 'b', 'c', 'd']);
});
