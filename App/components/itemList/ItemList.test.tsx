import {renderInApp} from 'App/components/renderInApp';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {getLoadedList} from './getLoadedList';
import {ItemList} from './ItemList';

test('goods that others failed to replace stay, and say so at once', () => {
  const retry = jest.fn();
  const list = {...getLoadedList('list', [{id: 1}], retry), failure: {page: 1, errors: {}}};
  renderInApp(<ItemList list={list} renderItem={({id}) => <Text>{`Товар ${id}`}</Text>} />);
  fireEvent.press(screen.getByTestId('retryLine'));
  expect(retry).toHaveBeenCalledTimes(1);
});

test('a row that has gone may still report its size', () => {
  const drawRows = (...ids: number[]) => (
    <ItemList
      list={getLoadedList(
        'list',
        ids.map(id => ({id})),
        jest.fn(),
      )}
      renderItem={({id}) => <Text>{`Товар ${id}`}</Text>}
    />
  );
  const {rerender} = renderInApp(drawRows(1, 2, 3));
  let row = screen.getByText('Товар 3').parent;
  while (row && !row.props.onLayout) {
    row = row.parent;
  }
  const reportSize = row?.props.onLayout;
  rerender(drawRows(1));
  act(() => reportSize({nativeEvent: {layout: {width: 390, height: 150}}}));
  expect(screen.queryByText('Товар 3')).toBeNull();
  expect(screen.getByText('Товар 1')).toBeOnTheScreen();
});
