import type {TextInput, TextInputChangeEvent, TextInputProps} from 'react-native';

export const readCaret = (
  {nativeEvent}: TextInputChangeEvent,
  before: string,
): number | undefined => {
  // React Native's types lack `selection`.
  const {text, selection} = nativeEvent as typeof nativeEvent & {selection: {end: number}};
  // Android's autofill reports the caret at the start, and moves it to the end only afterwards. So
  // accept a caret at the start only if the user has deleted the text before it.
  return selection.end > 0 || before.endsWith(text) ? selection.end : text.length;
};

/** React Native ignores the new position if the user has typed more in the meantime. */
export const placeCaret = (field: TextInput, position: number): void =>
  field.setSelection(position, position);

/** Selects the whole text of the field if it has the focus. */
export const selectText = (field: TextInput, text: string): void => {
  if (field.isFocused()) {
    field.setSelection(0, text.length);
  }
};

/** Phone keyboards have no Delete key and no undo shortcut. */
export const handleMaskKeys = (_undo?: () => void): TextInputProps['onKeyPress'] => undefined;
