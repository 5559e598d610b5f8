import {useEffectEvent, useLayoutEffect, useState} from 'react';
import type {TextInput, TextInputProps} from 'react-native';
import {placeCaret, readCaret} from './caret';

const isCounted = (char = '') => /[\p{L}\d]/u.test(char);

/** How many signs, such as brackets, spaces and points, stand at the text's end. */
const countLastSigns = (text: string) => text.length - text.replace(/[^\p{L}\d]+$/u, '').length;

/**
 * The caret's place in a text that the app has written anew: as many letters and digits follow it as in what was typed, and
 * it passes no more signs than were typed.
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
 * A number is typed as it is written, with spaces, and pasted with signs and words around it: only its digits count against
 * its length, and a sum keeps its kopecks. Nothing if there is no room for one more digit.
 */
export const fitNumber = (typed: string, before: string, maxLength: number): string | undefined => {
  if (typed.length <= maxLength || typed.length === before.length + 1) {
    const spaceless = typed.replace(/\s/g, '');
    return spaceless.length > maxLength ? undefined : spaceless;
  }
  // A slash ends a long number, and stands within a date.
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
  /** The spaces around the caret wait for another word. */
  keepsSpaces: boolean;
};

/**
 * For a field whose owner changes what is typed, such as its spaces: the caret stays where one types, and within the
 * text the spaces around it stay, too, until another word is typed.
 */
export const useTyping = (props: TextInputProps) => {
  const {value, maxLength, onChange, onChangeText, onBlur} = props;
  const [edit, setEdit] = useState<Edit>();
  const isNumber = NUMBERS.includes(props.keyboardType);
  const isWaiting =
    !isNumber && !!value && !!edit?.keepsSpaces && joinWords(edit.text) === joinWords(value);
  const shown = isWaiting ? edit.text : value;

  const follow = useEffectEvent(() => {
    if (edit?.caret !== undefined && shown !== undefined && shown !== edit.text) {
      placeCaret(edit.field, findCaret(edit.text, edit.caret, shown));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once after each edit
  useLayoutEffect(() => follow(), [edit]);

  const changeNumber = (text: string) => {
    // Phones may send another key before they hear that the last one was refused.
    const before = [edit?.text, shown].find(last => last?.length === text.length - 1) ?? '';
    const number = fitNumber(text, before, maxLength ?? Number.POSITIVE_INFINITY);
    if (number !== undefined) {
      onChangeText?.(number);
    }
  };
  // Of a text that is too long already iPhones would refuse even to delete a letter, and Android would hide its end.
  const longest = maxLength && Math.max(maxLength, shown?.length ?? 0);
  return {
    value: shown,
    // A weight such as "1.500 кг" would lose its point where only digits count.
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
        // A space too many at the text's end is removed at once: later a keyboard may be composing the next word, and
        // the text mustn't change. For the same reason spaces that wait elsewhere stay while one types at the end.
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
