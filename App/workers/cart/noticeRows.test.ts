import {cartResponseTransform} from 'App/api/cartResponseTransform';
import type {CartItem, CartResponse} from 'App/api/records/cart';
import {cartActions} from 'App/store/cart';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {cartBindings} from './cartBindings';

const {cartNoticeItemsRequest, clearAllRestrictedItems} = cartActions;

/**
 * Mock API for a notice with these items, two per page. The row id of an item is ten times its id.
 */
const serve = (ids: number[]) => ({
  getCartNoticeItems: jest.fn(async (page = 1) => ({
    ok: true as const,
    status: 200,
    data: {
      itemList: ids.slice(2 * page - 2, 2 * page).map((id): CartItem => ({id})),
      meta: {
        currentPage: page,
        perPage: 2,
        pageCount: Math.ceil(ids.length / 2),
        totalCount: ids.length,
      },
    },
  })),
  getItemStatus: mockSuccess({items: ids.map(id => ({id, cart_item: {id: 10 * id}}))}),
  removeItemsFromCart: mockSuccess({}),
});

const start = (server: Parameters<typeof startTestStore>[0]) => {
  const {store} = startTestStore(server, ...cartBindings);
  return {
    dispatch: async (...actions: Parameters<typeof store.dispatch>[0][]) => {
      for (const action of actions) {
        store.dispatch(action);
        await flushPromises();
      }
      return store.getState().cart.noticeItems;
    },
  };
};

test('an item removed from the cart also disappears from a cart notice, and the next page of the notice skips no item', async () => {
  const noticeType = 'qty';
  const cart = start(serve([1, 2, 3]));
  await cart.dispatch(cartNoticeItemsRequest({noticeType, queryKey: 'all'}));
  const {qty} = await cart.dispatch(cartActions.cartRemoveItemSuccess({item: {id: 1}}));
  expect(qty?.items?.map(({id}) => id)).toEqual([2]);
  // Item 3 has moved up to the first page, which therefore has to load again.
  expect(qty?.meta).toMatchObject({currentPage: 0, pageCount: 1, totalCount: 2});
});

test("when the items of a cart notice load, the cart still knows that it contains only partners' items", async () => {
  const sent = {_cart: {items_count: 2}, items: []};
  const data = cartResponseTransform(sent, {verb: 'get', path: '/cart-item/'}) as CartResponse;
  const {store} = startTestStore({getCartNoticeItems: mockSuccess(data)}, ...cartBindings);
  store.dispatch(cartActions.getCartInfoSuccess({itemsCount: 3, onlyRemoteGoods: true}));
  store.dispatch(cartNoticeItemsRequest({noticeType: 'qty', queryKey: 'all'}));
  await flushPromises();
  expect(store.getState().cart.info).toMatchObject({itemsCount: 2, onlyRemoteGoods: true});
});

test('if two cart notices fail to load their items, each one stores its own failure', async () => {
  const cart = start({getCartNoticeItems: mockClientError()});
  const notices = await cart.dispatch(
    cartNoticeItemsRequest({noticeType: 'nspt', queryKey: 'all'}),
    cartNoticeItemsRequest({noticeType: 'qty', page: 2, queryKey: 'all'}),
  );
  expect(notices).toMatchObject({nspt: {failure: {page: 1}}, qty: {failure: {page: 2}}});
});

describe('items that must not freeze', () => {
  const ids = [1, 2, 3];

  test.each([
    {name: 'that the cart is empty', itemsCount: 3, hasOthers: false},
    {name: 'that other items are left in the cart', itemsCount: 5, hasOthers: true},
  ])(
    'after the removal of all items that must not freeze, the callback learns $name',
    async ({itemsCount, hasOthers}) => {
      const server = serve(ids);
      const onSuccess = jest.fn();
      await start(server).dispatch(
        cartActions.getCartInfoSuccess({itemsCount}),
        clearAllRestrictedItems({noticeType: 'temperature', onSuccess}),
      );
      await flushPromises();
      expect(server.removeItemsFromCart).toHaveBeenCalledWith([10, 20, 30]);
      expect(onSuccess).toHaveBeenCalledWith(hasOthers);
    },
  );

  test.each([
    {why: 'a page of them fails to load', failing: {getCartNoticeItems: mockClientError()}},
    {why: 'their statuses fail to load', failing: {getItemStatus: mockClientError()}},
    {
      why: 'some of their statuses are missing',
      failing: {getItemStatus: mockSuccess({items: [{id: 1}]})},
    },
  ])(
    'removing all items that must not freeze leaves the cart unchanged if $why',
    async ({failing}) => {
      const server = {...serve(ids), ...failing};
      const onFailure = jest.fn();
      await start(server).dispatch(clearAllRestrictedItems({noticeType: 'temperature', onFailure}));
      expect(server.removeItemsFromCart).not.toHaveBeenCalled();
      expect(onFailure).toHaveBeenCalledTimes(1);
    },
  );
});
