import type {Item, ServerItem} from 'App/api/records/item';
import {CurrencySignProvider, useCurrencySign} from 'App/components/items/CurrencySignProvider';
import {renderInApp} from 'App/components/renderInApp';
import {getItemPrice} from 'App/helpers/item/prices';
import {userActions} from 'App/store/user';
import {screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {ItemGrid} from './ItemGrid';

test('each card in a grid renders only once, and receives all items in its row', async () => {
  const rows: string[] = [];
  const renderItem = ({id}: Item, _index: number, row: readonly Item[]) => {
    rows.push(`${id} of ${row.map(neighbour => neighbour.id)}`);
    return <Text>{`Товар ${id}`}</Text>;
  };
  const renderGrid = (...ids: number[]) => (
    <ItemGrid items={ids.map(id => ({id}))} columns={2} renderItem={renderItem} />
  );
  const {rerender} = renderInApp(renderGrid(1, 2, 3));
  await screen.findByText('Товар 3');
  rerender(renderGrid(4, 5, 6));
  await screen.findByText('Товар 6');
  expect(rows).toEqual(['1 of 1,2', '2 of 1,2', '3 of 3', '4 of 4,5', '5 of 4,5', '6 of 6']);
});

const Amount = ({item, onRender}: {item: Item; onRender: (amount: string) => void}) => {
  const amount = `${getItemPrice(item).price} ${useCurrencySign()}`;
  onRender(amount);
  return <Text>{amount}</Text>;
};

test('after a change of currency, a price and its currency sign change together', async () => {
  const rendered = new Set<string>();
  const renderItem = (item: Item) => (
    <Amount item={item} onRender={amount => rendered.add(amount)} />
  );
  const renderGrid = (price: number, isStale: boolean) => {
    const item: ServerItem = {id: 1, price};
    return (
      <CurrencySignProvider isStale={isStale}>
        <ItemGrid items={[item]} columns={2} renderItem={renderItem} />
      </CurrencySignProvider>
    );
  };
  const {rerender, dispatch} = renderInApp(renderGrid(390, true));
  dispatch(userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'}));
  rerender(renderGrid(5, false));
  await screen.findByText('5 $');
  expect([...rendered]).toEqual(['390 ₽', '5 $']);
});
