import {useEffectEvent, useLayoutEffect, useState} from 'react';
import type {TextInput, TextInputProps} from 'react-native';
import {placeCaret, readCaret} from './caret';

const isCounted = (char = '') => /[\p{L}\d]/u.test(char);

/** The caret's place in a text that the app has written anew: as many letters and digits follow it as in what was typed. */
export const findCaret = (typed: string, caret: number, shown: string): number => {
  let behind = [...typed.slice(caret)].filter(isCounted).length;
  let position = shown.length;
  while (behind > 0 && position > 0) {
    position -= 1;
    behind -= Number(isCounted(shown[position]));
  }
  // Of brackets and spaces there it passes none that wasn't typed.
  const last = typed[caret - 1];
  while (position > 0 && shown[position - 1] !== last && !isCounted(shown[position - 1])) {
    position -= 1;
  }
  return position;
};

const NUMBERS: TextInputProps['keyboardType'][] = ['number-pad', 'numeric'];

/**
 * A number is pasted as it is written, with spaces and signs: only its digits count against its length. Nothing if a digit
 * more finds no room.
 */
export const fitNumber = (typed: string, before: string, maxLength: number): string | undefined => {
  if (typed.length <= maxLength) {
    return typed;
  }
  const isKey = typed.length === before.length + 1;
  const isFull = typed.replace(/\s/g, '').length > maxLength;
  return isKey && isFull ? undefined : typed.replace(/\D/g, '').slice(0, maxLength);
};

const joinWords = (text: string) => text.trim().replace(/\s+/g, ' ');

type Edit = {field: TextInput; text: string; caret?: number; isDeletion: boolean};

/**
 * For a field whose owner writes in his own way what is typed: the caret stays where one types, and where a word was deleted
 * the spaces around it wait for another one.
 */
export const useTyping = (props: TextInputProps) => {
  const {value, maxLength, onChange, onChangeText, onBlur} = props;
  const [edit, setEdit] = useState<Edit>();
  const isWaiting = !!value && !!edit?.isDeletion && joinWords(edit.text) === joinWords(value);
  const shown = isWaiting ? edit.text : value;

  const follow = useEffectEvent(() => {
    if (edit?.caret !== undefined && shown !== undefined && shown !== edit.text) {
      placeCaret(edit.field, findCaret(edit.text, edit.caret, shown));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once after each edit
  useLayoutEffect(() => follow(), [edit]);

  const isLimitedNumber = !!maxLength && NUMBERS.includes(props.keyboardType);
  const changeNumber = (text: string) => {
    const number = fitNumber(text, shown ?? '', maxLength ?? text.length);
    if (number !== undefined) {
      onChangeText?.(number);
    }
  };
  return {
    value: shown,
    maxLength: isLimitedNumber ? undefined : maxLength,
    onChangeText: isLimitedNumber ? changeNumber : onChangeText,
    onChange: (event => {
      const {text} = event.nativeEvent;
      setEdit({
        field: event.currentTarget as unknown as TextInput,
        text,
        caret: readCaret(event, shown ?? ''),
        isDeletion: text.length < (shown ?? '').length,
      });
      onChange?.(event);
    }) satisfies TextInputProps['onChange'],
    onBlur: (event => {
      setEdit(undefined);
      onBlur?.(event);
    }) satisfies TextInputProps['onBlur'],
  };
};
