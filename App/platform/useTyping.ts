import {useEffectEvent, useLayoutEffect, useState} from 'react';
import type {TextInput, TextInputProps} from 'react-native';
import {placeCaret, readCaret} from './caret';

const isLetterOrDigit = (char = '') => /[\p{L}\d]/u.test(char);

/**
 * Counts the characters at the end of the text that are neither letters nor digits, such as
 * brackets and spaces.
 */
const countLastSigns = (text: string) => text.length - text.replace(/[^\p{L}\d]+$/u, '').length;

/** Returns the position in the text that is followed by the last `count` letters and digits. */
const findLastLetters = (text: string, count: number) => {
  let position = text.length;
  let found = 0;
  while (found < count && position > 0) {
    position -= 1;
    if (isLetterOrDigit(text[position])) {
      found += 1;
    }
  }
  return position;
};

/**
 * Returns the position of the caret after the app has reformatted the typed text. The same letters
 * and digits follow the caret as before. It stays in front of characters that the app has added
 * there, such as the hyphen when "15|03" becomes "15|-03".
 */
export const findCaret = (typed: string, caret: number, formatted: string): number => {
  const lettersAfterCaret = [...typed.slice(caret)].filter(isLetterOrDigit).length;
  const position = findLastLetters(formatted, lettersAfterCaret);
  const signsBeforeCaret = countLastSigns(typed.slice(0, caret));
  const signsBeforePosition = countLastSigns(formatted.slice(0, position));
  const addedSigns = Math.max(0, signsBeforePosition - signsBeforeCaret);
  return position - addedSigns;
};

const NUMBERS: TextInputProps['keyboardType'][] = ['number-pad', 'numeric', 'decimal-pad'];

const isNumberField = (keyboardType: TextInputProps['keyboardType']) =>
  NUMBERS.includes(keyboardType);

/**
 * Returns the digits of the first number in a text, and the kopecks of a sum: "Итого: 15 300,50
 * руб." becomes "15300,50".
 */
const extractNumber = (text: string): string => {
  const [fromFirstDigit = ''] = /\d.*/s.exec(text) ?? [];
  const [untilNextLetter = ''] = fromFirstDigit.split(/\p{L}/u);
  return untilNextLetter
    .replace(/(\d{3})\/.*/s, '$1') // A slash ends a long number, but is part of a date.
    .replace(/(?![.,]\d{1,2}\D*$)\D/g, ''); // Keep digits and the separator before kopecks.
};

/**
 * Removes spaces from a number. If a pasted text is too long, keeps only its first number. Returns
 * undefined if there is no room for another typed digit.
 */
export const fitNumber = (typed: string, before: string, maxLength: number): string | undefined => {
  const isPasted = typed.length !== before.length + 1;
  if (isPasted && typed.length > maxLength) {
    return extractNumber(typed).slice(0, maxLength);
  }
  const spaceless = typed.replace(/\s/g, '');
  return spaceless.length > maxLength ? undefined : spaceless;
};

const joinWords = (text: string) => text.trim().replace(/\s+/g, ' ');

type Edit = {
  field: TextInput;
  text: string;
  caret?: number;
  /** Whether the field may keep extra spaces that the parent component removes. */
  keepsSpaces: boolean;
};

/**
 * Whether the field may keep extra spaces that the parent component removes. `wereKept` says
 * whether this was so before the user's change.
 */
const shouldKeepSpaces = (
  {text, caret}: Pick<Edit, 'text' | 'caret'>,
  before: string,
  wereKept: boolean,
) => {
  const isInsideText = caret !== undefined && caret < text.length;
  const hasDeleted = text.length < before.length;
  if (isInsideText || hasDeleted) {
    // The user may be about to type another word between the spaces.
    return true;
  }
  // Remove extra spaces only when the user types a space at the end. While the keyboard composes a
  // word, the text must not change.
  const endsWithSpace = /\s$/.test(text);
  return wereKept && !endsWithSpace;
};

/** Keeps the caret at the same letter if the field shows another text than the user has typed. */
const useStableCaret = (edit: Edit | undefined, shown: string | undefined) => {
  const updateCaret = useEffectEvent(() => {
    if (edit?.caret !== undefined && shown !== undefined && shown !== edit.text) {
      placeCaret(edit.field, findCaret(edit.text, edit.caret, shown));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once after each edit
  useLayoutEffect(() => updateCaret(), [edit]);
};

/** Returns the maximum length that the device enforces while the field shows the given text. */
const getDeviceLimit = ({keyboardType, maxLength}: TextInputProps, shown?: string) => {
  // `fitNumber` shortens the text of number fields instead. Decimal fields are an exception:
  // `fitNumber` would remove the point from a pasted weight such as "1.500 кг".
  if (isNumberField(keyboardType) && keyboardType !== 'decimal-pad') {
    return undefined;
  }
  // If a text is already too long, iOS wouldn't even let the user delete a letter, and Android
  // would hide its end.
  return maxLength && Math.max(maxLength, shown?.length ?? 0);
};

/**
 * Keeps the caret in place if the parent component changes the typed text. Extra spaces that it
 * removes between words stay visible, so that the user can type another word there.
 */
export const useTyping = (props: TextInputProps) => {
  const {value, maxLength, onChange, onChangeText, onBlur} = props;
  const [edit, setEdit] = useState<Edit>();
  const isNumber = isNumberField(props.keyboardType);
  // Show the typed text instead of `value` while they differ only in their spaces.
  const keepsTypedSpaces =
    !isNumber && !!value && !!edit?.keepsSpaces && joinWords(edit.text) === joinWords(value);
  const shown = keepsTypedSpaces ? edit.text : value;
  useStableCaret(edit, shown);

  const changeNumber = (text: string) => {
    // The text before the user typed one more character. Empty if they have pasted or deleted text.
    // Also compare with the last typed text, because the device may not know yet that the app has
    // rejected its last character.
    const before = [edit?.text, shown].find(last => last?.length === text.length - 1) ?? '';
    const number = fitNumber(text, before, maxLength ?? Number.POSITIVE_INFINITY);
    if (number !== undefined) {
      onChangeText?.(number);
    }
  };
  return {
    value: shown,
    maxLength: getDeviceLimit(props, shown),
    onChangeText: isNumber ? changeNumber : onChangeText,
    onChange: (event => {
      const {text} = event.nativeEvent;
      const before = shown ?? '';
      const caret = readCaret(event, before);
      const keepsSpaces = shouldKeepSpaces({text, caret}, before, keepsTypedSpaces);
      setEdit({field: event.currentTarget as unknown as TextInput, text, caret, keepsSpaces});
      onChange?.(event);
    }) satisfies TextInputProps['onChange'],
    onBlur: (event => {
      setEdit(undefined);
      onBlur?.(event);
    }) satisfies TextInputProps['onBlur'],
  };
};
