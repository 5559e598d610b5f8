import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Text} from 'react-native';
import {kitComparators} from './comparators/kitComparators';
import {compare, withComparator} from './withComparator';

const isSame = compare({
  strict: 'hint route.params.referer',
  deep: 'children',
  regained: 'isOnline',
});

test.each<[string, object, object, boolean]>([
  [
    'a new record of the same content is no change',
    {children: [{flex: 1}]},
    {children: [{flex: 1}]},
    true,
  ],
  [
    'neither are elements that look the same',
    {children: <Text>1</Text>},
    {children: <Text>1</Text>},
    true,
  ],
  ['other elements are a change', {children: <Text>1</Text>}, {children: <Text>2</Text>}, false],
  ['so is null in place of nothing', {hint: undefined}, {hint: null}, false],
  ['so is a field inside a record', {route: {params: {referer: 'a'}}}, {route: {}}, false],
  ['a lost connection is none', {isOnline: true}, {isOnline: false}, true],
  ['one that is back is a change', {isOnline: false}, {isOnline: true}, false],
])('%s', (_name, before, after, expected) => {
  expect(isSame({...before}, {...after})).toBe(expected);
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
