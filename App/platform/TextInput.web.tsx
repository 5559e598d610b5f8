import {useLayoutEffect, useState} from 'react';
import {
  TextInput as PlainTextInput,
  StyleSheet,
  Text,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import type {TextInput as NativeTextInput} from './TextInput';
import {useTyping} from './useTyping';

/** Safari can't before 26.2, nor can older Firefoxes. */
const canGrow = CSS.supports('field-sizing', 'content');

/**
 * Browsers put the caret before the text that a field of several lines opens with, but behind one that it gets later.
 * So it gets its text right after the first drawing: one goes on writing at the end, as on phones.
 */
const useTextBeforeCaret = ({multiline, value}: TextInputProps) => {
  const [isOpen, setIsOpen] = useState(!multiline);
  useLayoutEffect(() => setIsOpen(true), []);
  return isOpen ? value : value && '';
};

/** What one types in. A field of several lines grows with its text, as on phones. */
export const TextInput: typeof NativeTextInput = given => {
  const props = {...given, ...useTyping(given)};
  const {multiline, style, value, placeholder} = props;
  const text = useTextBeforeCaret(props);
  if (!multiline || canGrow) {
    return <PlainTextInput {...props} value={text} style={[style, multiline && styles.growing]} />;
  }
  return (
    <View style={styles.room}>
      {/* A copy of the text makes the room that the field fills: nothing has to be measured. */}
      <Text style={[style, styles.copy]}>{`${value || (placeholder ?? '')}\n`}</Text>
      <PlainTextInput {...props} value={text} style={[style, styles.field]} />
    </View>
  );
};

const styles = StyleSheet.create({
  growing: {fieldSizing: 'content'} as TextStyle,
  room: {flex: 1, minWidth: 0},
  copy: {visibility: 'hidden', overflow: 'hidden'} as TextStyle,
  field: {position: 'absolute', width: '100%', height: '100%'},
});
