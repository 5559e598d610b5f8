import type {BlockRecord} from 'App/api/records/block';
import {Blocks} from 'App/components/blocks/Blocks';
import {Block, BlockContextProvider} from 'App/components/blocks/NestedBlocks';
import {HandlerContainer} from 'App/components/handlers/HandlerContainer';
import {renderInApp} from 'App/components/renderInApp';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {toRecord, toRecords} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';
import {blockBindings} from 'App/workers/blocks';
import {customRequestBindings} from 'App/workers/customRequests';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {useServerList} from './useServerList';

const run = (change: () => void) =>
  act(async () => {
    change();
    await flushPromises();
  });

const toRow = (name: string) => ({
  row: {value: name, handlerProps: {uri: `/rows/${name}/`, params: {queryType: 'DELETE'}}},
});

const list: BlockRecord = {
  component: 'List',
  props: {
    id: 'orders',
    uri: '/orders/',
    componentTemplate: {component: 'Text', id: 'row', props: {handler: 'blockDelete'}},
    headerComponent: {
      component: 'FilterAndSortBar',
      props: {items: [{type: 'sortList', params: {sortType: 'Goods'}}]},
    },
    emptyComponent: {component: 'Text', props: {value: 'Пусто'}},
  },
};

const openPages = async (api: object, screenKeys = ['page'], record = list) => {
  const {store} = startTestStore(api, ...blockBindings, ...customRequestBindings);
  const sorts = {component: 'Goods', default: 'price', items: [{name: 'price'}]};
  store.dispatch(catalogActions.sortListSuccess([sorts]));
  renderInApp(
    <>
      <HandlerContainer />
      {screenKeys.map(key => (
        <PressOriginProvider key={key} listId={key}>
          <BlockContextProvider types={Blocks} isInScroll>
            <Block record={record} />
          </BlockContextProvider>
        </PressOriginProvider>
      ))}
    </>,
    {store},
  );
  await act(flushPromises);
  return store;
};

type ServerList = ReturnType<typeof useServerList>;

const Page = ({onRender}: {onRender: (list: ServerList) => void}) => {
  onRender(useServerList({id: 'orders', uri: '/orders/', countItems: 6}));
  return null;
};

test('if two screens show the same list, a deleted row disappears only on the screen where it was deleted', async () => {
  const customDeleteRequest = mockSuccess({});
  const customGetRequest = mockSuccess({items: ['a', 'b'].map(toRow)});
  await openPages({customGetRequest, customDeleteRequest}, ['first', 'second']);
  expect(screen.getAllByText('a')).toHaveLength(2);

  const [row] = screen.getAllByText('a');
  await run(() => row && fireEvent.press(row));
  await act(flushPromises);
  expect(customDeleteRequest.mock.calls).toEqual([[expect.stringContaining('/rows/a/'), {}]]);
  expect([screen.getAllByText('a').length, screen.getAllByText('b').length]).toEqual([1, 2]);
});

test('two presses delete a row only once, and the right row disappears even if the rows are sorted in the meantime', async () => {
  let confirm = (_response: object) => {};
  const customDeleteRequest = jest.fn(() => new Promise<object>(resolve => (confirm = resolve)));
  let rows = ['a', 'b'];
  const customGetRequest = async (_uri: string, {row_num_after}: {row_num_after: number}) => ({
    ok: true,
    data: {items: rows.slice(row_num_after).map(toRow)},
  });
  const store = await openPages({customGetRequest, customDeleteRequest});
  await run(() => fireEvent.press(screen.getByText('a')));
  await run(() => fireEvent.press(screen.getByText('a')));

  rows = ['b', 'a'];
  await run(() => store.dispatch(catalogActions.setSort('-price', 'Goods')));
  rows = ['b'];
  await run(() => confirm({ok: true}));
  expect(screen.getByText('b')).toBeTruthy();
  expect(screen.queryByText('a')).toBeNull();
  expect(customDeleteRequest).toHaveBeenCalledTimes(1);
});

test("an action in a row's sheet applies to that row, even if the rows have been reloaded in the meantime", async () => {
  let names = ['a', 'b'];
  const toChoice = (name: string) => {
    const handlerProps = {uri: `/rows/${name}/`, params: {queryType: 'DELETE'}};
    const actions = [{label: 'Убрать', handler: 'blockDelete', handlerProps}];
    return {row: {value: name, handler: 'modalPicker', handlerProps: {actions}}};
  };
  const customGetRequest = async () => ({ok: true, data: {items: names.map(toChoice)}});
  const store = await openPages({customGetRequest, customDeleteRequest: mockSuccess({})});
  await run(() => fireEvent.press(screen.getByText('a')));
  const {actions} = toRecord(store.getState().stuff.swipeModal.params);

  names = ['b', 'a'];
  await run(() => store.dispatch(catalogActions.setSort('-price', 'Goods')));
  names = ['b'];
  const removal = toRecord(toRecords(actions)?.[0]?.handlerProps);
  await run(() => store.dispatch(stuffActions.handlerAction('blockDelete', removal)));
  await act(flushPromises);
  expect(screen.getByText('b')).toBeTruthy();
  expect(screen.queryByText('a')).toBeNull();
});

test('a server-driven list loads its rows in the default sort order of its header', async () => {
  const customGetRequest = mockSuccess({items: []});
  await openPages({customGetRequest});
  const [[, params]] = customGetRequest.mock.calls as [[string, object]];
  expect(params).toEqual({row_num_after: 0, sort: 'price'});
});

test('a list first shows the rows that came with the page, and then loads only the rows after them', async () => {
  const text = (value: string) => ({component: 'Text', props: {value}});
  const line = {component: 'Separator'};
  const customGetRequest = mockSuccess({items: [text('b')]});
  const record = {component: 'List', props: {uri: '/rows/', components: [line, text('a'), line]}};
  await openPages({customGetRequest}, undefined, record);
  expect(screen.getAllByText(/^[ab]$/).map(({props}) => props.children)).toEqual(['a', 'b']);
  expect(customGetRequest).toHaveBeenCalledWith(expect.anything(), {row_num_after: 1});
});

test('if the rows of a list fail to load, the retry button reloads them', async () => {
  let customGetRequest: jest.Mock = mockClientError();
  await openPages({customGetRequest: (...args: unknown[]) => customGetRequest(...args)});
  customGetRequest = mockSuccess({items: []});
  await run(() => fireEvent.press(screen.getByText('Обновить')));
  expect(screen.getByText('Пусто')).toBeTruthy();
});

test("deleted rows don't count in the offset of the next page, and a failed refresh keeps the loaded rows", async () => {
  const requestedOffsets: unknown[] = [];
  let isDown = false;
  const customGetRequest = async (_uri: string, {row_num_after}: {row_num_after: number}) => {
    requestedOffsets.push(row_num_after);
    return isDown
      ? ({ok: false, problem: 'NETWORK_ERROR'} as const)
      : {ok: true as const, status: 200, data: {items: [{}, {}, {}]}};
  };
  const {store} = startTestStore({customGetRequest} as object, ...blockBindings);
  let serverList = {} as ServerList;
  renderInApp(<Page onRender={next => (serverList = next)} />, {store});
  await act(flushPromises);
  await run(() => store.dispatch({type: 'ADD_DELETED_INDEX', key: serverList.key, index: 1}));
  await run(() => serverList.loadMore());
  // All six rows are loaded, so this loads nothing.
  await run(() => serverList.loadMore());
  expect(requestedOffsets).toEqual([0, 2]);

  isDown = true;
  await run(() => serverList.refresh());
  expect([requestedOffsets, serverList.rows?.length, !!serverList.failure]).toEqual([
    [0, 2, 0],
    6,
    true,
  ]);
  isDown = false;
  await run(() => serverList.retry());
  expect([requestedOffsets.slice(3), serverList.rows?.length, serverList.deleted]).toEqual([
    [0, 3],
    6,
    [],
  ]);
});

test("a reload replaces all rows of a list at once, and a row that was deleted in the meantime doesn't reappear", async () => {
  const requestedOffsets: number[] = [];
  let names = ['a', 'b', 'c', 'd', 'e', 'f'];
  let onSecondPage = () => {};
  const customGetRequest = async (_uri: string, {row_num_after}: {row_num_after: number}) => {
    requestedOffsets.push(row_num_after);
    const items = names.slice(row_num_after, row_num_after + 3).map(name => ({name}));
    if (row_num_after) {
      onSecondPage();
    }
    return {ok: true as const, status: 200, data: {items}};
  };
  const {store} = startTestStore({customGetRequest} as object, ...blockBindings);
  let serverList = {} as ServerList;
  renderInApp(<Page onRender={next => (serverList = next)} />, {store});
  await act(flushPromises);
  await run(() => serverList.loadMore());
  const {key, edition} = serverList;

  onSecondPage = () => {
    onSecondPage = () => {};
    names = names.filter(name => name !== 'a');
    store.dispatch({type: 'ADD_DELETED_INDEX', key, index: 0, edition});
  };
  await run(() => store.dispatch(stuffActions.dayBegan('tomorrow')));
  await act(flushPromises);
  expect(serverList).toMatchObject({edition: edition + 1, isStale: false, deleted: []});
  expect(serverList.rows).toEqual(names.map(name => ({name})));
  expect(requestedOffsets).toEqual([0, 3, 0, 3, 0, 3]);
});
