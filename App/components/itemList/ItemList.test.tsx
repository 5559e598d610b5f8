import {renderInApp} from 'App/components/renderInApp';
import {toQueryKey} from 'App/store/pagedList';
import {RVGridLayoutManagerImpl} from '@shopify/flash-list/dist/recyclerview/layout-managers/GridLayoutManager';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {range} from 'es-toolkit/math/range';
import {StyleSheet, Text} from 'react-native';
import {ItemList} from './ItemList';
import {toItemListData} from './toItemListData';

test('after a failed refresh, the list shows a button that retries it', () => {
  const retry = jest.fn();
  const failure = {key: '', page: 1, errors: {}};
  const list = {...toItemListData('list', [{id: 1}], retry), failure, hasFailedUpdate: true};
  renderInApp(<ItemList list={list} renderItem={({id}) => <Text>{`Товар ${id}`}</Text>} />);
  fireEvent.press(screen.getByTestId('retryLine'));
  expect(retry).toHaveBeenCalledTimes(1);
});

test('the tabs above a list stay while another list loads', () => {
  const list = toItemListData('list', [{id: 1}], jest.fn());
  const renderList = (shown: typeof list) => (
    <ItemList
      list={shown}
      header={<Text>Вкладки</Text>}
      renderItem={({id}) => <Text>{`Товар ${id}`}</Text>}
    />
  );
  const {rerender} = renderInApp(renderList(list));
  rerender(renderList({...list, items: undefined, isLoaded: false, isLoading: true}));
  screen.getByText('Вкладки');
  expect(screen.queryByText('Товар 1')).toBeNull();
});

test('if a row reports its size after it was removed, the list ignores that', () => {
  const renderRows = (...ids: number[]) => (
    <ItemList
      list={toItemListData(
        'list',
        ids.map(id => ({id})),
        jest.fn(),
      )}
      renderItem={({id}) => <Text>{`Товар ${id}`}</Text>}
    />
  );
  const {rerender} = renderInApp(renderRows(1, 2, 3));
  let row = screen.getByText('Товар 3').parent;
  while (row && !row.props.onLayout) {
    row = row.parent;
  }
  const reportSize = row?.props.onLayout;
  rerender(renderRows(1));
  act(() => reportSize({nativeEvent: {layout: {width: 390, height: 150}}}));
  expect(screen.queryByText('Товар 3')).toBeNull();
  expect(screen.getByText('Товар 1')).toBeOnTheScreen();
});

/** Layout manager of FlashList. The tests with it guard our patch of the library. */
const createGrid = () => {
  const grid = new RVGridLayoutManagerImpl({
    windowSize: {width: 390, height: 844},
    maxColumns: 2,
    horizontal: false,
    optimizeItemArrangement: false,
    overrideItemLayout: () => undefined,
    getItemType: () => 'item',
  });
  const measure = (...heights: number[]) =>
    grid.modifyLayout(
      heights.map((height, index) => ({index, dimensions: {width: 195, height}})),
      heights.length,
    );
  return {grid, measure};
};

test('if one of two cards in a grid row shrinks, the next row still starts below the taller card', () => {
  const {grid, measure} = createGrid();
  measure(400, 400, 400, 400);
  measure(300, 400, 400, 400);
  // The list measures the whole row again, now without the stretched height.
  measure(300, 400, 400, 400);
  expect(grid.getLayout(2).y).toBe(400);
});

test('a row without height, such as an empty header, is not measured again and again', () => {
  const {grid, measure} = createGrid();
  measure(0, 0, 400, 400);
  expect(grid.getLayout(0)).toMatchObject({height: 0, isHeightMeasured: true});
});

const wait = () => act(() => new Promise(resolve => setTimeout(resolve, 300)));

type Part = typeof screen.root;

/** Returns the element and its ancestors inside the list, outermost first. */
const getHolders = (element: Part | null): Part[] =>
  element?.findAll(({props}) => props.testID === 'list').length === 0
    ? [...getHolders(element.parent), element]
    : [];

const takesTouches = (element: Part) => {
  const pointerEvents = getHolders(element)
    .filter(({type}) => typeof type === 'string')
    .map(({props}) => StyleSheet.flatten(props.style)?.pointerEvents);
  return pointerEvents.find(value => value !== 'box-none') !== 'none';
};

test('screen readers find the sticky bar only once, and its hidden copy takes no touches', async () => {
  renderInApp(
    <ItemList
      list={toItemListData(
        'list',
        range(1, 50).map(id => ({id})),
        jest.fn(),
      )}
      header={<Text>Игрушки</Text>}
      stickyHeader={<Text>Порядок</Text>}
      renderItem={({id}) => <Text>{`Товар ${id}`}</Text>}
      testID="list"
    />,
  );
  await wait();
  for (const {y, expected} of [
    {y: 0, expected: []},
    {y: 900, expected: [false]},
    {y: 700, expected: [true]},
    {y: 0, expected: []},
  ]) {
    fireEvent.scroll(screen.getByTestId('list'), {nativeEvent: {contentOffset: {x: 0, y}}});
    await wait();
    const [, ...copies] = screen.getAllByText('Порядок', {includeHiddenElements: true});
    expect(copies.map(takesTouches)).toEqual(expected);
    expect(screen.getAllByText('Порядок', {includeHiddenElements: false})).toHaveLength(1);
  }
});

test.each([
  {name: "doesn't load more if the first page fills the screen", ids: range(301, 331), requests: 0},
  {
    name: "loads more if the first page doesn't fill the screen",
    ids: range(301, 304),
    requests: 1,
  },
])('after the user has scrolled down and sorted the list, it $name', async ({ids, requests}) => {
  const loadMore = jest.fn();
  const renderList = (sort: string, shown: number[]) => {
    const queryKey = toQueryKey({sort});
    const items = shown.map(id => ({id}));
    const list = {...toItemListData('list', items, jest.fn()), loadMore};
    return (
      <ItemList
        list={{...list, loadedKey: queryKey, scrollKey: queryKey}}
        renderItem={({id}) => <Text>{`Товар ${id}`}</Text>}
        testID="list"
      />
    );
  };
  const {rerender} = renderInApp(renderList('rank', range(1, 200)));
  await wait();
  fireEvent.scroll(screen.getByTestId('list'), {nativeEvent: {contentOffset: {x: 0, y: 8000}}});
  await wait();
  expect(loadMore).not.toHaveBeenCalled();
  rerender(renderList('price', ids));
  await wait();
  expect(screen.getByText('Товар 301')).toBeOnTheScreen();
  expect(loadMore).toHaveBeenCalledTimes(requests);
});
