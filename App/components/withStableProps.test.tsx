import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Text} from 'react-native';
import {isSameContent, withStableProps} from './withStableProps';

test.each<[string, object, object, boolean]>([
  ['a new object with the same content is equal', {style: [{flex: 1}]}, {style: [{flex: 1}]}, true],
  ['elements with the same content are equal', {end: <Text>1</Text>}, {end: <Text>1</Text>}, true],
  ['elements with other content differ', {end: <Text>1</Text>}, {end: <Text>2</Text>}, false],
  ['props differ if one of them is missing', {hint: 'a'}, {}, false],
])('when props are compared, %s', (_name, before, after, expected) => {
  expect(isSameContent(before, after)).toBe(expected);
});

const onRender = jest.fn();
const Row = withStableProps((props: {title: string; onCheckedChange: () => void}) => {
  onRender();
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
  expect(onRender).toHaveBeenCalledTimes(2);
});
