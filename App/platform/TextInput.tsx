import type {Ref} from 'react';
import {
  TextInput as PlainTextInput,
  type ReturnKeyTypeOptions,
  type TextInputProps,
} from 'react-native';
import {useTyping} from './useTyping';

export type TextInput = PlainTextInput;

/**
 * Above numbers iPhones write out what the keyboard's button does, and in English unless they are told. A field that
 * says nothing would get an empty bar there after one that did: React Native uses fields again.
 */
const KEY_LABELS: {[Key in ReturnKeyTypeOptions]?: string} = {
  done: 'Готово',
  next: 'Далее',
  search: 'Найти',
};

/** What one types in. On iPhones the package's own would keep a finger that scrolls, and open the keyboard for it. */
export const TextInput = ({returnKeyType, ...props}: TextInputProps & {ref?: Ref<TextInput>}) => (
  <PlainTextInput
    rejectResponderTermination={false}
    returnKeyType={returnKeyType}
    inputAccessoryViewButtonLabel={KEY_LABELS[returnKeyType ?? 'done']}
    {...props}
    {...useTyping(props)}
  />
);
