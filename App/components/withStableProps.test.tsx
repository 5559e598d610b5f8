import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Text} from 'react-native';
import {isSameContent, withStableProps} from './withStableProps';

test.each<[string, object, object, boolean]>([
  [
    'a new record of the same content is no change',
    {style: [{flex: 1}]},
    {style: [{flex: 1}]},
    true,
  ],
  ['neither are elements that look the same', {end: <Text>1</Text>}, {end: <Text>1</Text>}, true],
  ['other elements are a change', {end: <Text>1</Text>}, {end: <Text>2</Text>}, false],
  ['so is a prop that is there no more', {hint: 'a'}, {}, false],
])('%s', (_name, before, after, expected) => {
  expect(isSameContent(before, after)).toBe(expected);
});

const draw = jest.fn();
const Row = withStableProps((props: {title: string; onCheckedChange: () => void}) => {
  draw();
  return <Text onPress={props.onCheckedChange}>{props.title}</Text>;
});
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

test('a component that skips a render still calls the latest handler', () => {
  render(<Choices />);
  fireEvent.press(screen.getByText('A'));
  fireEvent.press(screen.getByText('B'));
  expect(screen.getByTestId('chosen')).toHaveTextContent('AB');
  expect(draw).toHaveBeenCalledTimes(2);
});
