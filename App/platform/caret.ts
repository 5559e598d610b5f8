import type {TextInput, TextInputChangeEvent, TextInputProps} from 'react-native';

/** Where the caret stands in what was typed. */
export const readCaret = ({nativeEvent}: TextInputChangeEvent): number | undefined =>
  // The package's types leave it out.
  (nativeEvent as {selection?: {end: number}}).selection?.end;

/** Nothing happens if more has been typed since. */
export const placeCaret = (field: TextInput, position: number): void =>
  field.setSelection(position, position);

/** Phones have neither a key that deletes what follows nor one that undoes. */
export const guideKeys = (_undo?: () => void): TextInputProps['onKeyPress'] => undefined;
