import type {TextInput} from 'react-native';

/** Phones leave the caret where it is when a mask changes the text. */
export const keepCaret = (_field: TextInput | null, _text: string): void => undefined;
