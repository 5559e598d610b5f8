import type {TextInput, TextInputChangeEvent, TextInputProps} from 'react-native';

/** Where the caret stands in what was typed. */
export const readCaret = (
  {nativeEvent}: TextInputChangeEvent,
  before: string,
): number | undefined => {
  // React Native's types leave `selection` out.
  const {text, selection} = nativeEvent as typeof nativeEvent & {selection: {end: number}};
  // Android's autofill reports its text with the caret still at the start, and then moves the caret to the end.
  return selection.end > 0 || before.endsWith(text) ? selection.end : text.length;
};

/** Nothing happens if more has been typed since. */
export const placeCaret = (field: TextInput, position: number): void =>
  field.setSelection(position, position);

/** Phones have neither a key that deletes what follows nor one that undoes. */
export const handleMaskKeys = (_undo?: () => void): TextInputProps['onKeyPress'] => undefined;
