import type {TextInput, TextInputChangeEvent, TextInputProps} from 'react-native';

/** Where the caret stands in what was typed. */
export const readCaret = (
  {nativeEvent}: TextInputChangeEvent,
  before: string,
): number | undefined => {
  // The package's types leave it out.
  const {text, selection} = nativeEvent as typeof nativeEvent & {selection: {end: number}};
  // What fills in a field on Android tells of the text first, and then moves the caret to its end.
  return selection.end > 0 || before.endsWith(text) ? selection.end : text.length;
};

/** Nothing happens if more has been typed since. */
export const placeCaret = (field: TextInput, position: number): void =>
  field.setSelection(position, position);

/** Phones have neither a key that deletes what follows nor one that undoes. */
export const guideKeys = (_undo?: () => void): TextInputProps['onKeyPress'] => undefined;
