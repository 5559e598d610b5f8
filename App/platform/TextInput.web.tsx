import {debounce} from 'es-toolkit/function/debounce';
import {useLayoutEffect, useState} from 'react';
import {
  TextInput as PlainTextInput,
  StyleSheet,
  Text,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import {selectText} from './caret';
import type {TextInput as NativeTextInput} from './TextInput';
import {useTyping} from './useTyping';

/**
 * Whether fields can grow with their text. Safari before 26.2 and older versions of Firefox don't
 * support this.
 */
const canGrow = CSS.supports('field-sizing', 'content');

/**
 * Returns an empty text for the first render of a multiline field. Browsers put the caret before
 * the initial text, but after text that is set later. So the user continues typing at the end, as
 * on phones.
 */
const useTextBeforeCaret = ({multiline, value}: TextInputProps) => {
  const [showsText, setShowsText] = useState(!multiline);
  useLayoutEffect(() => setShowsText(true), []);
  // An undefined value stays undefined, because it means that the field isn't controlled.
  return showsText ? value : value && '';
};

/**
 * Selects the text on focus, like `selectTextOnFocus`. React Native Web does this only with a timer.
 * On a busy page, the timer may select a digit that the user has just typed, and the next digit
 * replaces it.
 */
const useSelectTextOnFocus = (props: TextInputProps) => {
  const {selectTextOnFocus, value = '', onFocus, onKeyPress} = props;
  // Wait for the browser to place the caret, which it does after the focus event.
  const [selectSoon] = useState(() => debounce(selectText, 0));
  return (
    selectTextOnFocus && {
      selectTextOnFocus: false,
      onFocus: (event => {
        selectSoon(event.currentTarget as unknown as NativeTextInput, value);
        onFocus?.(event);
      }) satisfies TextInputProps['onFocus'],
      onKeyPress: (event => {
        // If the timer is late, select the text before the typed character arrives.
        selectSoon.flush();
        onKeyPress?.(event);
      }) satisfies TextInputProps['onKeyPress'],
    }
  );
};

/** A multiline field grows with its text, as on phones. */
export const TextInput: typeof NativeTextInput = given => {
  const props = {...given, ...useTyping(given), ...useSelectTextOnFocus(given)};
  const {multiline, style, value, placeholder} = props;
  const text = useTextBeforeCaret(props);
  if (!multiline || canGrow) {
    return <PlainTextInput {...props} value={text} style={[style, multiline && styles.growing]} />;
  }
  // The browser can't make the field grow with its text.
  return (
    <View style={styles.room}>
      {/* An invisible copy of the text gives the field its height, so that nothing has to be
          measured. */}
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
