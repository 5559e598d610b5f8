import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Text} from 'react-native';
import {catalogueComparators} from './comparators/catalogueComparators';
import {kitComparators} from './comparators/kitComparators';
import {compare, withComparator} from './withComparator';

const comparators = {...kitComparators, ...catalogueComparators};

test.each<[keyof typeof comparators, object, object, boolean]>([
  ['customInput', {value: 'a'}, {value: 'b'}, false],
  ['customInput', {hint: undefined}, {hint: null}, false],
  ['customInput', {containerStyle: {flex: 1}}, {containerStyle: {flex: 1}}, true],
  ['customInput', {isOnlyError: true}, {isOnlyError: false}, true],
  ['carousel', {children: [<Text key="a">1</Text>]}, {children: [<Text key="a">1</Text>]}, true],
  ['carousel', {children: <Text>1</Text>}, {children: <Text>2</Text>}, false],
  ['swipeModal', {params: {pickerData: {inWish: true}}}, {params: {pickerData: {}}}, false],
  ['itemRow', {isSelectedItem: false}, {isSelectedItem: true}, false],
  ['itemRow', {user: {is_mature: 1, name: 'A'}}, {user: {is_mature: 1, name: 'B'}}, true],
  ['itemRow', {user: null}, {user: {is_mature: 1}}, false],
  ['catalog', {route: {params: {referer: 'a'}}}, {route: {}}, false],
  ['trademarkList', {isConnected: true}, {isConnected: false}, true],
  ['trademarkList', {isConnected: false}, {isConnected: true}, false],
])('%s: %j and %j look the same: %s', (name, before, after, isSame) => {
  expect(compare(comparators[name])({...before}, {...after})).toBe(isSame);
});

const draw = jest.fn();
const Row = withComparator(
  kitComparators.booleanRowComponent,
  (props: {title: string; onCheckedChange: () => void}) => {
    draw();
    return <Text onPress={props.onCheckedChange}>{props.title}</Text>;
  },
);
const Choices = () => {
  const [chosen, setChosen] = useState('');
  return (
    <>
      <Row title="A" onCheckedChange={() => setChosen(`${chosen}A`)} />
      <Row title="B" onCheckedChange={() => setChosen(`${chosen}B`)} />
      <Text testID="chosen">{chosen}</Text>
    </>
  );
};

test('a component that is not redrawn still calls the latest handler', () => {
  render(<Choices />);
  fireEvent.press(screen.getByText('A'));
  fireEvent.press(screen.getByText('B'));
  expect(screen.getByTestId('chosen')).toHaveTextContent('AB');
  expect(draw).toHaveBeenCalledTimes(2);
});
