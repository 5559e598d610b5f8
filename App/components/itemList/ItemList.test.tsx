import {renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen} from '@testing-library/react-native';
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
