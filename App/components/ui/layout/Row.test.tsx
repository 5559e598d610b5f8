import {renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {Row} from './Row';

test('the icon on the right of a row is a separate button', () => {
  const [open, remove] = [jest.fn(), jest.fn()];
  renderInApp(
    <Row
      title="мяч"
      rightIcon={<Text>×</Text>}
      position={4}
      onPress={open}
      onPressRightIcon={remove}
    />,
  );
  fireEvent.press(screen.getByText('×'));
  expect(remove).toHaveBeenCalledWith(4);
  expect(open).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('мяч'));
  expect(open).toHaveBeenCalledWith('мяч');
});

test.each([
  [
    'if two words match at the same place, the first one is highlighted',
    'мат матрас',
    'Матрас',
    ['Мат'],
  ],
  ['upper and lower case match', 'кот!', 'Котик и КОТ', ['Кот', 'КОТ']],
  ['punctuation is ignored', '( --  [', 'Скобка (', []],
  ['single letters and digits are ignored', 'г Омск, ул Мира, д 1', 'ул Городская, д 11', ['ул']],
])('highlighting of search words in a row: %s', (_rule, highlighter, title, matches) => {
  renderInApp(<Row title={title} highlighter={highlighter} />);
  expect(screen.getByText(title)).toBeTruthy();
  for (const match of matches) {
    expect(screen.getByText(match)).toBeTruthy();
  }
  const {children} = screen.getByTestId('highlighter');
  expect(children.filter(piece => typeof piece !== 'string').length).toBe(matches.length);
});
