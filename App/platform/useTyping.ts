import {useEffectEvent, useLayoutEffect, useState} from 'react';
import type {TextInput, TextInputProps} from 'react-native';
import {placeCaret, readCaret} from './caret';

const isLetterOrDigit = (char = '') => /[\p{L}\d]/u.test(char);

/**
 * Counts the characters at the end of the text that are neither letters nor digits, such as
 * brackets and spaces.
 */
const countLastSigns = (text: string) => text.length - text.replace(/[^\p{L}\d]+$/u, '').length;

/**
 * Returns the position of the caret after the app has reformatted the typed text. The same letters
 * and digits follow the caret as before. It stays in front of characters that the app has added
 * there, such as a bracket.
 */
export const findCaret = (typed: string, caret: number, formatted: string): number => {
  // Go back from the end until the same letters and digits follow.
  let remaining = [...typed.slice(caret)].filter(isLetterOrDigit).length;
  let position = formatted.length;
  while (remaining > 0 && position > 0) {
    position -= 1;
    remaining -= Number(isLetterOrDigit(formatted[position]));
  }
  // Then move in front of the characters that the app has added there.
  const addedSigns =
    countLastSigns(formatted.slice(0, position)) - countLastSigns(typed.slice(0, caret));
  return position - Math.max(0, addedSigns);
};

const NUMBERS: TextInputProps['keyboardType'][] = ['number-pad', 'numeric', 'decimal-pad'];

/**
 * Removes spaces from a number. If a pasted text is too long, keeps only the digits of its first
 * number, and the kopecks of a sum: "Итого: 15 300,50 руб." becomes "15300,50". Returns undefined
 * if there is no room for another typed digit.
 */
export const fitNumber = (typed: string, before: string, maxLength: number): string | undefined => {
  const isTyped = typed.length === before.length + 1;
  if (isTyped || typed.length <= maxLength) {
    const spaceless = typed.replace(/\s/g, '');
    return spaceless.length > maxLength ? undefined : spaceless;
  }
  // Take the first number in the text, up to the next letter.
  const [number = ''] = (/\d.*/s.exec(typed)?.[0] ?? '').split(/\p{L}/u);
  return number
    .replace(/(\d{3})\/.*/s, '$1') // A slash ends a long number, but is part of a date.
    .replace(/(?![.,]\d{1,2}\D*$)\D/g, '') // Keep digits and the separator before kopecks.
    .slice(0, maxLength);
};

const joinWords = (text: string) => text.trim().replace(/\s+/g, ' ');

type Edit = {
  field: TextInput;
  text: string;
  caret?: number;
  /** Whether the spaces around the caret stay until the user types another word. */
  keepsSpaces: boolean;
};

/**
 * Keeps the caret in place if a field's owner changes the typed text, for example its spaces. Extra
 * spaces within the text stay until the user types another word there.
 */
export const useTyping = (props: TextInputProps) => {
  const {value, maxLength, onChange, onChangeText, onBlur} = props;
  const [edit, setEdit] = useState<Edit>();
  const isNumber = NUMBERS.includes(props.keyboardType);
  // Show the typed text instead of `value` while they differ only in their spaces.
  const keepsTypedSpaces =
    !isNumber && !!value && !!edit?.keepsSpaces && joinWords(edit.text) === joinWords(value);
  const shown = keepsTypedSpaces ? edit.text : value;

  const updateCaret = useEffectEvent(() => {
    if (edit?.caret !== undefined && shown !== undefined && shown !== edit.text) {
      placeCaret(edit.field, findCaret(edit.text, edit.caret, shown));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once after each edit
  useLayoutEffect(() => updateCaret(), [edit]);

  const changeNumber = (text: string) => {
    // The device may report the next character before it learns that the last one was rejected.
    const before = [edit?.text, shown].find(last => last?.length === text.length - 1) ?? '';
    const number = fitNumber(text, before, maxLength ?? Number.POSITIVE_INFINITY);
    if (number !== undefined) {
      onChangeText?.(number);
    }
  };
  // If a text is already too long, iOS wouldn't even let the user delete a letter, and Android
  // would hide its end.
  const textLimit = maxLength && Math.max(maxLength, shown?.length ?? 0);
  return {
    value: shown,
    // Number fields limit only the digits. Decimal fields limit all characters, because a pasted
    // weight such as "1.500 кг" would lose its point otherwise.
    maxLength: isNumber && props.keyboardType !== 'decimal-pad' ? undefined : textLimit,
    onChangeText: isNumber ? changeNumber : onChangeText,
    onChange: (event => {
      const {text} = event.nativeEvent;
      const before = shown ?? '';
      const caret = readCaret(event, before);
      const isInsideText = caret !== undefined && caret < text.length;
      const hasDeleted = text.length < before.length;
      const endsWithSpace = /\s$/.test(text);
      setEdit({
        field: event.currentTarget as unknown as TextInput,
        text,
        caret,
        // Remove an extra space at the end at once. Later, the keyboard may be composing the next
        // word, and then the text must not change. For the same reason, extra spaces elsewhere stay
        // while the user types at the end.
        keepsSpaces: isInsideText || hasDeleted || (keepsTypedSpaces && !endsWithSpace),
      });
      onChange?.(event);
    }) satisfies TextInputProps['onChange'],
    onBlur: (event => {
      setEdit(undefined);
      onBlur?.(event);
    }) satisfies TextInputProps['onBlur'],
  };
};
