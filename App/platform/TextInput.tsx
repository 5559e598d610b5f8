import type {Ref} from 'react';
import {
  TextInput as PlainTextInput,
  type ReturnKeyTypeOptions,
  type TextInputProps,
} from 'react-native';
import {useTyping} from './useTyping';

export type TextInput = PlainTextInput;

/**
 * iPhones' number keyboards have no return key: React Native puts a bar with such a button above them, in English
 * unless it gets a label. Native fields are reused: one without a label would get an empty bar if it had a label before.
 */
const KEY_LABELS: {[Key in ReturnKeyTypeOptions]?: string} = {
  done: 'Готово',
  next: 'Далее',
  search: 'Найти',
};

/** A text field. On iPhones React Native's own would keep a touch that scrolls, and open the keyboard for it. */
export const TextInput = ({returnKeyType, ...props}: TextInputProps & {ref?: Ref<TextInput>}) => (
  <PlainTextInput
    rejectResponderTermination={false}
    returnKeyType={returnKeyType}
    inputAccessoryViewButtonLabel={KEY_LABELS[returnKeyType ?? 'done']}
    {...props}
    {...useTyping(props)}
  />
);
