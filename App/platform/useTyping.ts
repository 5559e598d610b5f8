import {useEffectEvent, useLayoutEffect, useState} from 'react';
import type {TextInput, TextInputProps} from 'react-native';
import {placeCaret, readCaret} from './caret';

const isCounted = (char = '') => /[\p{L}\d]/u.test(char);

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
export const findCaret = (typed: string, caret: number, shown: string): number => {
  let behind = [...typed.slice(caret)].filter(isCounted).length;
  let position = shown.length;
  while (behind > 0 && position > 0) {
    position -= 1;
    behind -= Number(isCounted(shown[position]));
  }
  const added = countLastSigns(shown.slice(0, position)) - countLastSigns(typed.slice(0, caret));
  return position - Math.max(0, added);
};

const NUMBERS: TextInputProps['keyboardType'][] = ['number-pad', 'numeric', 'decimal-pad'];

/**
 * Removes spaces from a typed number, and everything except its digits from a pasted one. Sums keep
 * their kopecks. Returns undefined if there is no room for another digit.
 */
export const fitNumber = (typed: string, before: string, maxLength: number): string | undefined => {
  if (typed.length <= maxLength || typed.length === before.length + 1) {
    const spaceless = typed.replace(/\s/g, '');
    return spaceless.length > maxLength ? undefined : spaceless;
  }
  // A slash ends a long number, but is part of a date.
  const [number = ''] = (/\d.*/s.exec(typed)?.[0] ?? '').split(/\p{L}/u);
  return number
    .replace(/(\d{3})\/.*/s, '$1')
    .replace(/(?![.,]\d{1,2}\D*$)\D/g, '')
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
  const isWaiting =
    !isNumber && !!value && !!edit?.keepsSpaces && joinWords(edit.text) === joinWords(value);
  const shown = isWaiting ? edit.text : value;

  const updateCaret = useEffectEvent(() => {
    if (edit?.caret !== undefined && shown !== undefined && shown !== edit.text) {
      placeCaret(edit.field, findCaret(edit.text, edit.caret, shown));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once after each edit
  useLayoutEffect(() => updateCaret(), [edit]);

  const changeNumber = (text: string) => {
    // Phones may send another character before they learn that the last one was rejected.
    const before = [edit?.text, shown].find(last => last?.length === text.length - 1) ?? '';
    const number = fitNumber(text, before, maxLength ?? Number.POSITIVE_INFINITY);
    if (number !== undefined) {
      onChangeText?.(number);
    }
  };
  // If a text is already too long, iOS wouldn't even let the user delete a letter, and Android
  // would hide its end.
  const longest = maxLength && Math.max(maxLength, shown?.length ?? 0);
  return {
    value: shown,
    // Number fields limit only the digits. Decimal fields limit all characters, because a pasted
    // weight such as "1.500 кг" would lose its point otherwise.
    maxLength: isNumber && props.keyboardType !== 'decimal-pad' ? undefined : longest,
    onChangeText: isNumber ? changeNumber : onChangeText,
    onChange: (event => {
      const {text} = event.nativeEvent;
      const before = shown ?? '';
      const caret = readCaret(event, before);
      const isWithin = caret !== undefined && caret < text.length;
      setEdit({
        field: event.currentTarget as unknown as TextInput,
        text,
        caret,
        // Remove an extra space at the end at once. Later, the keyboard may be composing the next
        // word, and then the text must not change. For the same reason, extra spaces elsewhere stay
        // while the user types at the end.
        keepsSpaces: isWithin || text.length < before.length || (isWaiting && !/\s$/.test(text)),
      });
      onChange?.(event);
    }) satisfies TextInputProps['onChange'],
    onBlur: (event => {
      setEdit(undefined);
      onBlur?.(event);
    }) satisfies TextInputProps['onBlur'],
  };
};
