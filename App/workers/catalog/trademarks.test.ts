import {trademarkActions} from 'App/store/trademarks';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {trademarkBindings} from './trademarkBindings';

const {trademarksRequest, trademarkPageRequest, ourTrademarksRequest} = trademarkActions;
const FULL_PAGE = Array.from({length: 50}, (_gap, index) => ({id: index + 1}));

test('brands load page by page until a page is not full, and a failed page can load again', async () => {
  const getTrademarks = mockSuccess({trademarks: FULL_PAGE});
  const {store} = startTestStore({getTrademarks}, ...trademarkBindings);
  const load = async (page: number) => {
    store.dispatch(trademarksRequest({page, isExclusive: false, queryKey: 'all'}));
    await flushPromises();
    return store.getState().trademarks.others;
  };
  expect(await load(1)).toMatchObject({meta: {currentPage: 1, pageCount: 2}});

  getTrademarks.mockImplementationOnce(mockClientError());
  const failed = await load(2);
  expect(failed).toMatchObject({meta: {currentPage: 1}, failure: {page: 2}});
  expect(failed.items).toHaveLength(50);

  getTrademarks.mockImplementationOnce(mockSuccess({trademarks: [{id: 51}]}));
  const complete = await load(2);
  expect(complete).toMatchObject({meta: {currentPage: 2, pageCount: 2}, failure: undefined});
  expect(complete.items).toHaveLength(51);
  expect(getTrademarks).toHaveBeenLastCalledWith(2, undefined, 2);
});

test('a new search for brands replaces the pending one, and the list of all brands stays unchanged', async () => {
  const getTrademarks = jest.fn(async (_exclusive?: number, name?: string) => {
    await flushPromises();
    return {ok: true as const, status: 200, data: {trademarks: [{id: 1, title: name}]}};
  });
  const {store} = startTestStore({getTrademarks}, ...trademarkBindings);
  store.dispatch(trademarksRequest({page: 2, name: 'о', queryKey: 'о'}));
  store.dispatch(trademarksRequest({page: 1, name: 'оч', queryKey: 'оч'}));
  await flushPromises();
  await flushPromises();
  await flushPromises();
  const {found, others} = store.getState().trademarks;
  expect(found).toMatchObject({loadedKey: 'оч', items: [{title: 'оч'}]});
  expect(others.items).toBeUndefined();
});

test('a failure to load brands is stored until the next attempt, but never replaces loaded brands', async () => {
  const getOurTrademarks = mockSuccess({trademarks: [{category: 'Игрушки'}]});
  const getTrademarkPage = mockSuccess({trademark: {id: 5, viewPage: 'tile'}});
  const {store} = startTestStore({getOurTrademarks, getTrademarkPage}, ...trademarkBindings);
  const load = async (hasFailed: boolean) => {
    if (hasFailed) {
      getOurTrademarks.mockImplementationOnce(mockClientError());
      getTrademarkPage.mockImplementationOnce(mockClientError());
    }
    store.dispatch(ourTrademarksRequest());
    store.dispatch(trademarkPageRequest(5));
    const {ours, pages} = store.getState().trademarks;
    await flushPromises();
    const after = store.getState().trademarks;
    return {before: [ours, pages[5]], after: [after.ours, after.pages[5]]};
  };
  const loaded = [[{category: 'Игрушки'}], {id: 5, viewPage: 'tile'}];
  expect(await load(true)).toEqual({before: [undefined, undefined], after: [null, null]});
  expect(await load(false)).toEqual({before: [undefined, undefined], after: loaded});
  expect(await load(true)).toEqual({before: loaded, after: loaded});
});
