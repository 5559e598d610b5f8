import {Cancel, Search} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {getSelectionColor} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {TextInput} from 'App/platform/TextInput';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import type {ReactNode, Ref} from 'react';
import {
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {KEEPS_FOCUS} from './keepsFocus';

type SearchFieldProps = Pick<
  TextInputProps,
  'enablesReturnKeyAutomatically' | 'keyboardType' | 'maxLength' | 'onBlur' | 'onFocus'
> & {
  ref?: Ref<TextInput>;
  value: string;
  placeholder?: string;
  /** Renders a button that looks like a field. */
  isStub?: boolean;
  onPress?: () => void;
  onChangeText: (text: string) => void;
  onSubmit?: () => void;
  withLens?: boolean;
  /** Shows a button that clears the field. */
  onClear?: () => void;
  /** Shown at the right end. */
  children?: ReactNode;
  isDarkMode?: boolean;
  cancelColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  boxTestID?: string;
  testID?: string;
};

export const SearchField = ({ref, ...props}: SearchFieldProps) => {
  const {value, placeholder = 'Найти в Тавимарт', isStub, onClear} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const lens = props.withLens && <Search color={styles.placeholder.color} />;

  return (
    <View style={[styles.box, props.style]} testID={props.boxTestID}>
      {isStub ? (
        <TouchableOpacity
          style={styles.stub}
          activeOpacity={1}
          disabled={!props.onPress}
          onPress={props.onPress}
          accessibilityRole="button"
          accessibilityLabel="Поиск"
          testID={props.testID}
        >
          {lens}
          <FText style={[styles.text, !value && styles.placeholder]} numberOfLines={1}>
            {value || placeholder}
          </FText>
        </TouchableOpacity>
      ) : (
        <>
          {lens}
          <TextInput
            ref={ref}
            value={value}
            placeholder={placeholder}
            placeholderTextColor={styles.placeholder.color}
            onChangeText={props.onChangeText}
            onSubmitEditing={props.onSubmit}
            onFocus={props.onFocus}
            onBlur={props.onBlur}
            onPressIn={({currentTarget}) => {
              // Focus the field again on some Android phones, because their keyboard wouldn't open
              // on the first press.
              if (deviceConfig.isBrokenKeyboardAndroid) {
                const field = currentTarget as unknown as TextInput;
                field.blur();
                field.focus();
              }
            }}
            submitBehavior="blurAndSubmit"
            returnKeyType="search"
            enablesReturnKeyAutomatically={props.enablesReturnKeyAutomatically}
            keyboardType={props.keyboardType}
            keyboardAppearance={isDarkMode ? 'dark' : 'light'}
            maxLength={props.maxLength ?? Constants.maxLengthInput}
            autoCapitalize="none"
            autoCorrect={false}
            cursorColor={getSelectionColor(isDarkMode, true)}
            selectionColor={getSelectionColor(isDarkMode)}
            accessibilityLabel={placeholder}
            style={[styles.text, props.textStyle]}
            testID={props.testID}
          />
        </>
      )}
      {!!onClear && (
        <View {...KEEPS_FOCUS}>
          <TouchableOpacity
            hitSlop={Metrics.hitSlopCloseButton}
            onPress={onClear}
            accessibilityRole="button"
            accessibilityLabel="Очистить запрос"
          >
            <Cancel color={props.cancelColor ?? styles.placeholder.color} />
          </TouchableOpacity>
        </View>
      )}
      {props.children}
    </View>
  );
};

const useStyles = themed(theme => ({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 40,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: theme.controlSecondary,
  },
  stub: {flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 8},
  text: {
    ...Fonts.type.inputBase16,
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: theme.text,
    ...withoutOutline,
  },
  placeholder: {color: theme.textSecondary},
}));
