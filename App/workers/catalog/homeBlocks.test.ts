import type {HomeBlock} from 'App/api/records/banner';
import {categoryActions} from 'App/store/category';
import {getLatestList} from 'App/store/pagedList';
import {userActions} from 'App/store/user';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {homeBlockBindings} from './homeBlocks';

const {homeBlocksRequest, homeBlocksSuccess} = categoryActions;

describe('the home page', () => {
  const banner = {type: 'MainCarousel', row_num: 1};
  const getOrders = (...ids: number[]) => ({type: 'OrderReadyWidget', row_num: 2, data: ids});
  const check = homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true});

  test.each<{
    name: string;
    shown: HomeBlock[];
    /** Blocks on the next page. */
    more?: HomeBlock[];
    sent?: HomeBlock[];
    blocks: HomeBlock[];
  }>([
    {
      name: 'nothing changes if the orders are the same',
      shown: [banner, getOrders(5)],
      sent: [getOrders(5)],
      blocks: [banner, getOrders(5)],
    },
    {
      name: 'the orders disappear if the response contains none',
      shown: [banner, getOrders(5)],
      sent: [banner],
      blocks: [banner, getOrders()],
    },
    {
      name: 'orders on the next page stay, even if the response contains none',
      shown: [banner],
      more: [getOrders(5)],
      sent: [banner],
      blocks: [banner, getOrders(5)],
    },
    {
      name: 'new orders replace all blocks, even those of the next page',
      shown: [banner],
      more: [getOrders(5)],
      sent: [getOrders(6)],
      blocks: [getOrders(6)],
    },
    {name: 'nothing changes if the response is empty', shown: [banner], sent: [], blocks: [banner]},
    {
      name: 'new orders replace all blocks',
      shown: [banner],
      sent: [getOrders(5)],
      blocks: [getOrders(5)],
    },
    {
      name: 'an empty page shows the blocks of the response',
      shown: [],
      sent: [banner],
      blocks: [banner],
    },
    {
      name: 'null blocks and null banners in the response are ignored',
      shown: [],
      sent: [null as never, {...banner, data: {banners: [null, {id: 1}]}}],
      blocks: [{...banner, data: {banners: [{id: 1}]}}],
    },
    {
      name: 'nothing changes if the response is not a list',
      shown: [banner],
      sent: {} as never,
      blocks: [banner],
    },
    {name: 'nothing changes if the request fails', shown: [banner], blocks: [banner]},
  ])(
    'after the home page has checked for new orders, $name',
    async ({shown, more, sent, blocks}) => {
      const getFirst = sent ? mockSuccess(sent) : mockClientError();
      const getHomeBlocks = (row?: number) => (row ? mockSuccess([])() : getFirst());
      const {store} = startTestStore({getHomeBlocks}, ...homeBlockBindings);
      store.dispatch(homeBlocksSuccess(shown, true));
      if (more) {
        store.dispatch(homeBlocksSuccess(more));
      }
      store.dispatch(check);
      await flushPromises();
      const {pending, failure, ...pages} = store.getState().category.homeBlocks;
      expect([getLatestList(pages).items, pending, failure]).toEqual([
        blocks,
        undefined,
        undefined,
      ]);
    },
  );

  test('a reload of the home page cancels its pending request, but a check for new orders is skipped while the page loads', async () => {
    const getHomeBlocks = jest.fn(async (row = 0) => {
      await flushPromises();
      return {ok: true as const, status: 200, data: [{type: 'MainCarousel', row_num: row}]};
    });
    const {store} = startTestStore({getHomeBlocks}, ...homeBlockBindings);
    store.dispatch(homeBlocksRequest({row_num: 7}));
    store.dispatch(homeBlocksRequest({row_num: 0, reset: true}));
    store.dispatch(check);
    await flushPromises();
    await flushPromises();
    expect(getHomeBlocks).toHaveBeenCalledTimes(2);
    expect(store.getState().category.homeBlocks.items).toEqual([
      {type: 'MainCarousel', row_num: 0},
    ]);
    store.dispatch(check);
    expect(getHomeBlocks).toHaveBeenCalledTimes(3);
  });

  test('of two checks for new orders on the home page, only the result of the second one is shown', async () => {
    let orderId = 0;
    const getHomeBlocks = async () => {
      orderId += 1;
      const data = [getOrders(orderId)];
      await flushPromises();
      return {ok: true as const, status: 200, data};
    };
    const {store} = startTestStore({getHomeBlocks}, ...homeBlockBindings);
    store.dispatch(homeBlocksSuccess([getOrders(0)], true));
    store.dispatch(check);
    store.dispatch(check);
    await flushPromises();
    await flushPromises();
    expect(store.getState().category.homeBlocks.items).toEqual([getOrders(2)]);
  });

  test('if the user signs out while the home page loads, it reloads without their orders', async () => {
    const getBlocks = mockSuccess<HomeBlock[]>([banner]);
    getBlocks.mockResolvedValueOnce({ok: true, status: 200, data: [banner, getOrders(5)]});
    const {store} = startTestStore({getHomeBlocks: getBlocks}, ...homeBlockBindings);
    store.dispatch(homeBlocksRequest({row_num: 0, reset: true}));
    store.dispatch(userActions.logoutSuccess());
    await flushPromises();
    expect(store.getState().category.homeBlocks).toMatchObject({
      items: [banner],
      pending: undefined,
    });
  });
});
