import type {Ref} from 'react';
import {
  TextInput as PlainTextInput,
  type ReturnKeyTypeOptions,
  type TextInputProps,
} from 'react-native';
import {useTyping} from './useTyping';

export type TextInput = PlainTextInput;

/**
 * Labels for a button that React Native shows above the number keyboards of iOS, because they have
 * no return key. Without a label, the button is in English. Every field with such a keyboard needs
 * one: native fields are reused, and a field without a label would get an empty bar from the
 * previous one.
 */
const KEY_LABELS: {[Key in ReturnKeyTypeOptions]?: string} = {
  done: 'Готово',
  next: 'Далее',
  search: 'Найти',
};

/**
 * Text field. With React Native's own field, a touch that scrolls the page opens the keyboard on
 * iOS.
 */
export const TextInput = ({returnKeyType, ...props}: TextInputProps & {ref?: Ref<TextInput>}) => {
  const typingProps = useTyping(props);
  return (
    <PlainTextInput
      rejectResponderTermination={false}
      returnKeyType={returnKeyType}
      inputAccessoryViewButtonLabel={KEY_LABELS[returnKeyType ?? 'done']}
      {...props}
      {...typingProps}
    />
  );
};
