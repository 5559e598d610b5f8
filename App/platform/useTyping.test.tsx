import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {TextInput} from './TextInput';
import {findCaret, fitNumber} from './useTyping';

/** In these texts, "|" marks the caret. */
test.each([
  // Phone mask: deleted digits, typed digits, one digit too many, and incomplete numbers.
  ['+7 (91|) 345-67-80', '+7 (91|3) 456-78-0'],
  ['+7 (|12) 345-67-80', '+7 (|123) 456-78-0'],
  ['+7 (95|3) 456-78-0', '+7 (95|3) 456-78-0'],
  ['+7 (9535|) 345-67-8', '+7 (953) 5|34-56-78'],
  ['+7 (9125|) 345-67-80', '+7 (912|) 345-67-80'],
  ['+7 (9123|', '+7 (912) 3|'],
  ['+7 (912) |', '+7 (912|'],
  ['5|', '+7 (5|'],
  // Date mask.
  ['15|03-2024', '15|-03-2024'],
  // Weight: a comma becomes a point.
  ['1,|', '1.|'],
  ['1,|5', '1.|5'],
  // Removed: letters in a number, and extra spaces. Added: a zero in an empty field.
  ['12a|34', '12|34'],
  ['7700 |003', '7700|003'],
  ['белая  |кружка', 'белая |кружка'],
  ['кружка  |', 'кружка |'],
  ['|', '0|'],
])(
  'when the app reformats a text, the caret stays at the same character: %p becomes %p',
  (typed, shown) => {
    const caret = findCaret(typed.replace('|', ''), typed.indexOf('|'), shown.replace('|', ''));
    expect(caret).toBe(shown.indexOf('|'));
  },
);

test.each([
  ['№ 283385186', '', '283385186'],
  ['4070 2810 55', '', '4070281055'],
  ['12 5', '12 ', '125'],
  ['7701 234 567', '7701 234 56', '7701234567'],
  ['ИНН 7701234567 КПП 770101001', '', '7701234567'],
  ['7701234567/770101001', '', '7701234567'],
  ['Итого: 15 300,50 руб.', '', '15300,50'],
  ['с 15.03.2024 г.', '', '15032024'],
  ['15/03/2024 ', '', '15032024'],
])(
  'a field for numbers keeps only the number from a typed or pasted text: %p',
  (typed, before, expected) => {
    expect(fitNumber(typed, before, 10)).toBe(expected);
  },
);

test.each([
  ['77012345678', '7701234567'],
  ['01-151-2026', '01-11-2026'],
])('a full field for numbers rejects another digit: %p', (typed, before) => {
  expect(fitNumber(typed, before, 10)).toBeUndefined();
});

test.each([
  ['number-pad', '1500,50'],
  ['numeric', '1500,50'],
  ['decimal-pad', '1500,50'],
  // The phone mask adds spaces itself.
  ['phone-pad', '1 500,50'],
  ['default', '1 500,50'],
] as const)(
  'spaces in numbers are removed, except in phone and text fields: keyboard type %p',
  (keyboardType, expected) => {
    const change = jest.fn();
    render(<TextInput testID="field" keyboardType={keyboardType} onChangeText={change} />);
    fireEvent.changeText(screen.getByTestId('field'), '1 500,50');
    expect(change).toHaveBeenCalledWith(expected);
  },
);

test('a text that is already too long can still be shortened on iOS', () => {
  render(<TextInput testID="field" maxLength={5} value="Соколова" />);
  expect(screen.getByTestId('field').props.maxLength).toBe('Соколова'.length);
});

/** Field whose parent component allows only one space between two words. */
const Name = () => {
  const [name, setName] = useState('Соколова Анна Игоревна');
  return (
    <TextInput
      testID="name"
      value={name}
      onChangeText={text => setName(text.trim().replace(/\s+/g, ' '))}
    />
  );
};

/**
 * Renders `Name`. In `type`, "|" marks the caret, and `end` is the position that the phone reports.
 */
const showName = () => {
  render(<Name />);
  const field = screen.getByTestId('name');
  const setSelection = jest.fn();
  const type = (typed: string, end = typed.indexOf('|')) => {
    const text = typed.replace('|', '');
    const nativeEvent = {text, selection: {start: end, end}};
    act(() => {
      fireEvent(field, 'change', {nativeEvent, currentTarget: {setSelection}});
      fireEvent.changeText(field, text);
    });
  };
  return {field, setSelection, type};
};

test('after the user deletes a word between two others, both spaces stay until the user leaves the field', () => {
  const {field, setSelection, type} = showName();
  type('Соколова | Игоревна');
  expect(field.props.value).toBe('Соколова  Игоревна');
  type('Соколова М| Игоревна');
  expect(setSelection).not.toHaveBeenCalled();
  type('Соколова | Игоревна');
  fireEvent(field, 'blur');
  expect(field.props.value).toBe('Соколова Игоревна');
});

test('a second space that the user types is kept between two words, but not at the end of the text', () => {
  const {field, setSelection, type} = showName();
  type('Соколова | Анна Игоревна');
  expect(field.props.value).toBe('Соколова  Анна Игоревна');
  type('Соколова Е| Анна Игоревна');
  expect(setSelection).not.toHaveBeenCalled();
  type('Соколова Е Анна Игоревна  |');
  expect(field.props.value).toBe('Соколова Е Анна Игоревна');
});

test('after Android has autofilled a name, the caret is at its end', () => {
  const {setSelection, type} = showName();
  type('Тихонова  Вера Константиновна|', 0);
  expect(setSelection).toHaveBeenCalledWith(28, 28);
});
