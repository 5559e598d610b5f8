import type {Ref} from 'react';
import {
  TextInput as PlainTextInput,
  type ReturnKeyTypeOptions,
  type TextInputProps,
} from 'react-native';
import {useTyping} from './useTyping';

export type TextInput = PlainTextInput;

/**
 * Labels for the button that React Native shows above the number keyboards of iOS, because they
 * have no return key. Without a label, the button is in English, or empty if React Native reuses a
 * native field.
 */
const KEY_LABELS: {[Key in ReturnKeyTypeOptions]?: string} = {
  done: 'Готово',
  next: 'Далее',
  search: 'Найти',
};

export const TextInput = ({returnKeyType, ...props}: TextInputProps & {ref?: Ref<TextInput>}) => {
  const typingProps = useTyping(props);
  return (
    <PlainTextInput
      // Otherwise, a touch that scrolls the page opens the keyboard on iOS.
      rejectResponderTermination={false}
      returnKeyType={returnKeyType}
      inputAccessoryViewButtonLabel={KEY_LABELS[returnKeyType ?? 'done']}
      {...props}
      {...typingProps}
    />
  );
};
