import type {Item} from 'App/api/records/item';
import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {ItemGrid} from './ItemGrid';

test('rows follow the first one, and other goods come with neighbours of their own', async () => {
  const rows: string[] = [];
  const renderItem = ({id}: Item, _index: number, row: readonly Item[]) => {
    rows.push(`${id} of ${row.map(neighbour => neighbour.id)}`);
    return <Text>{`Товар ${id}`}</Text>;
  };
  const draw = (...ids: number[]) => (
    <ItemGrid items={ids.map(id => ({id}))} columns={2} renderItem={renderItem} />
  );
  const {rerender} = renderInApp(draw(1, 2, 3));
  await screen.findByText('Товар 3');
  rerender(draw(4, 5, 6));
  await screen.findByText('Товар 6');
  expect(rows).toEqual(['1 of 1,2', '2 of 1,2', '3 of 3', '4 of 4,5', '5 of 4,5', '6 of 6']);
});
