/*
 * Draws a rounded box with a search icon, a text input and a button that clears it. The text and
 * the ref to the input belong to the caller; the only state kept here is whether the input has the
 * focus. Typing and clearing both go out through `onChangeText`, and the new text shows once the
 * caller passes it back as `value`.
 */
import {Cancel, Search} from 'App/components/icons';
import {deviceConfig} from 'App/config/deviceConfig';
import {getSelectionColor} from 'App/helpers/colors';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {type RefObject, useState} from 'react';
import {
  type StyleProp,
  TextInput,
  type TextInputProps,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {KEEPS_FOCUS} from './keepsFocus';

type SearchFieldProps = Pick<
  TextInputProps,
  'autoFocus' | 'keyboardType' | 'maxLength' | 'onFocus' | 'onSubmitEditing' | 'placeholder'
> & {
  value: string;
  /** Gets an empty text from the clear button. */
  onChangeText: (text: string) => void;
  isDarkMode: boolean;
  /**
   * Made by the caller, who can focus or blur the input with it; the press handler below uses the
   * same ref.
   */
  field: RefObject<TextInput | null>;
  style?: StyleProp<ViewStyle>;
  /** Of the box; `testID` is the text's own. */
  boxTestID?: string;
  testID?: string;
};

/** What one searches with in the bar above a list. */
export const SearchField = (props: SearchFieldProps) => {
  // `onFocus` is taken out of `input` because the handler below replaces it and has to call it by
  // hand.
  const {value, onChangeText, isDarkMode, field, style, boxTestID, onFocus, ...input} = props;
  const styles = getStyles(isDarkMode);
  // The clear button needs both this and some text, so losing the focus removes the button, even
  // in the middle of a press.
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[styles.box, style]} testID={boxTestID}>
      <Search color={Colors.grey38} />
      <TextInput
        {...input}
        ref={field}
        value={value}
        onChangeText={onChangeText}
        onFocus={event => {
          setIsFocused(true);
          onFocus?.(event);
        }}
        onBlur={() => setIsFocused(false)}
        onPressIn={() => {
          // Blurring first makes the focus arrive anew; `focus()` alone does nothing on an input
          // that already has it.
          if (deviceConfig.isBrokenKeyboardAndroid) {
            field.current?.blur();
            field.current?.focus();
          }
        }}
        accessibilityLabel={input.placeholder}
        placeholderTextColor={Colors.grey38}
        cursorColor={getSelectionColor(isDarkMode, true)}
        selectionColor={getSelectionColor(isDarkMode)}
        keyboardAppearance={isDarkMode ? 'dark' : 'light'}
        autoCorrect={false}
        returnKeyType="search"
        style={styles.text}
      />
      {!!value && isFocused && (
        <View {...KEEPS_FOCUS}>
          <TouchableOpacity
            hitSlop={Metrics.hitSlopWishSize}
            onPress={() => onChangeText('')}
            accessibilityRole="button"
            accessibilityLabel="Очистить запрос"
          >
            <Cancel size={20} color={Colors.grey38} />
          </TouchableOpacity>
        </View>
      )}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  box: {
    flex: 1,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: isDarkMode ? Colors.grey76 : Colors.grey4,
  },
  text: {
    ...Fonts.type.inputBase16,
    flex: 1,
    minWidth: 0,
    height: '100%',
    marginHorizontal: 8,
    padding: 0,
    color: isDarkMode ? Colors.white : Colors.grey87,
    ...withoutOutline,
  },
}));
