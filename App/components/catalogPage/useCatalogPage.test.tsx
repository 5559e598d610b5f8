import type {ApiResponse} from 'App/api/ApiResponse';
import {renderInApp} from 'App/components/renderInApp';
import type {CatalogPage} from 'App/store/catalogPages';
import {locationActions} from 'App/store/location';
import {userActions} from 'App/store/user';
import {catalogPageBindings} from 'App/workers/catalog/catalogPageBindings';
import {flushPromises, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {useCatalogPage} from './useCatalogPage';

type LoadedPage = ReturnType<typeof useCatalogPage>;

const Page = ({page, onRender}: {page: CatalogPage; onRender?: (page: LoadedPage) => void}) => {
  onRender?.(useCatalogPage(page));
  return null;
};

const category: CatalogPage = {kind: 'category', id: 5};
const ok = <Data,>(data: Data): ApiResponse<Data> => ({ok: true, status: 200, data});
const rejected = {ok: false, status: 403, problem: 'CLIENT_ERROR'} as const;
const items = (...ids: number[]) => ids.map(id => ({id, isAdult: false}));

/** Opens a page with three parts of one block each. A block's id contains the city and the part. */
const open = async () => {
  const server = {isDown: false, areItemsDown: false, requests: [] as unknown[]};
  const {store} = startTestStore(
    {
      getCategoryBlocks: async (_id, part = 1, _currency, cityId) => {
        server.requests.push(part);
        await flushPromises();
        if (server.isDown) {
          return rejected;
        }
        return part > 3
          ? {ok: false, status: 404, problem: 'CLIENT_ERROR'}
          : ok({
              blocks: [{id: `${cityId}-${part}`, '@type': 'SliderProducts'}],
              // Some servers send the number of blocks instead of the number of parts.
              meta: {currentPage: part, totalCount: 12},
            });
      },
      getCategoryProductBlocks: async (_id, cityId) => {
        server.requests.push('items');
        return server.areItemsDown ? rejected : ok({blocks: {[`${cityId}-1`]: items(1)}});
      },
    },
    ...catalogPageBindings,
  );
  store.dispatch(locationActions.setCitySuccess({id: 1}));
  let page = {} as LoadedPage;
  let second = {} as LoadedPage;
  const renderScreens = (screens: number) => (
    <>
      <Page page={category} onRender={next => (page = next)} />
      {screens > 1 && <Page page={category} onRender={next => (second = next)} />}
    </>
  );
  const {rerender, unmount} = renderInApp(renderScreens(1), {store});
  const run = (change: () => void) =>
    act(async () => {
      change();
      await flushPromises();
      await flushPromises();
      await flushPromises();
    });
  await run(() => undefined);
  return {
    server,
    store,
    run,
    getPage: () => page,
    getSecond: () => second,
    getIds: () => page.blocks?.map(({id}) => id),
    showOn: (screens: number) =>
      run(() => (screens ? rerender(renderScreens(screens)) : unmount())),
  };
};

test('scrolling to the end of a category page loads its next part, until the server has no more parts', async () => {
  const {server, run, getPage, getIds} = await open();
  for (const _end of [1, 2, 3, 4, 5]) {
    await run(() => getPage().loadMore());
  }
  expect(getIds()).toEqual(['1-1', '1-2', '1-3']);
  expect(getPage().hasFailed).toBe(false);
  expect(server.requests).toEqual([1, 'items', 2, 3, 4]);
  expect(getPage().blocks?.[0]).toMatchObject({type: 'SliderProducts', data: {items: items(1)}});
});

test('if the city changes while the next part of a category page loads, only blocks and items of the new city appear', async () => {
  const {store, run, getPage, getIds, server} = await open();
  await run(() => {
    getPage().loadMore();
    store.dispatch(locationActions.setCitySuccess({id: 2}));
  });
  expect(getIds()).toEqual(['2-1']);
  expect(server.requests).toEqual([1, 'items', 2, 1, 'items']);
});

test('a failed refresh of a category page keeps the old content, and a retry reloads the page', async () => {
  const {server, run, getPage, getIds} = await open();
  server.isDown = true;
  server.areItemsDown = true;
  await run(() => getPage().refresh());
  expect([getIds(), getPage().hasFailed]).toEqual([['1-1'], true]);
  server.isDown = false;
  server.areItemsDown = false;
  await run(() => getPage().retry());
  expect(server.requests).toEqual([1, 'items', 1, 'items', 1, 'items']);
  expect(getPage().hasFailed).toBe(false);
});

test('if a page fails to load for another city, the error disappears when the user returns to the previous city', async () => {
  const {server, store, run, getPage} = await open();
  const moveTo = (id: number) => run(() => store.dispatch(locationActions.setCitySuccess({id})));
  server.isDown = true;
  server.areItemsDown = true;
  await moveTo(2);
  expect(getPage().hasFailed).toBe(true);
  await moveTo(1);
  expect(getPage().hasFailed).toBe(false);
});

test('the data of a category page is deleted when the last screen with this page closes, even if a response arrives later', async () => {
  const {server, store, run, getPage, getIds, showOn} = await open();
  await showOn(2);
  await showOn(1);
  expect([getIds(), server.requests]).toEqual([['1-1'], [1, 'items']]);
  await run(() => undefined);
  act(() => getPage().loadMore());
  await showOn(0);
  expect(store.getState().catalogPages).toEqual({});
});

test('after a change of currency, a newly opened page hides items with prices in the old currency', async () => {
  const {server, store, run, getPage, getSecond, showOn} = await open();
  server.areItemsDown = true;
  await run(() =>
    store.dispatch(userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'})),
  );
  await showOn(2);
  expect(getPage().blocks).toMatchObject([{data: {items: items(1)}}]);
  expect(getSecond().blocks).toMatchObject([{data: {items: []}}]);
});
