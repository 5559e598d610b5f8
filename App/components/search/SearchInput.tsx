import {ArrowLeft, Camera} from 'App/components/icons';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenNavigation} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {useEffect, useRef} from 'react';
import {
  Keyboard,
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

type SearchNavigation = Pick<ScreenNavigation, 'addListener' | 'goBack'>;

export type SearchInputProps = {
  query?: string | null;
  focus?: boolean;
  /** Renders a button that looks like a text field. */
  isStub?: boolean;
  onPress?: () => void;
  placeholder?: string;
  hideCamera?: boolean;
  shouldHideArrow?: boolean;
  shouldHideLens?: boolean;
  maxLengthInput?: number;
  keyboardType?: KeyboardTypeOptions;
  /** Focuses the field without waiting for the end of the screen's transition. */
  autoFocus?: boolean;
  onChangeText?: (text: string) => void;
  onSubmit?: (query: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  onPressArrowLeft?: () => void;
  navigation?: SearchNavigation;
  isDarkMode?: boolean;
  inputStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  cancelColor?: string;
};

export const collapseSpaces = (text: string) => text.replace(/ {2,}/g, ' ');

/**
 * Focuses the field when the `focus` prop is set, and blurs it when the prop is cleared. Waits for
 * the end of the splash.
 */
const useWantedFocus = ({focus, isStub, autoFocus, navigation}: SearchInputProps) => {
  const field = useRef<TextInput>(null);
  const hasSplashEnded = useAppSelector(({stuff}) => stuff.isLoaded);
  const isWanted = !!focus && !isStub && hasSplashEnded;
  const isFirstRun = useRef(true);

  useEffect(() => {
    const isMounting = isFirstRun.current;
    isFirstRun.current = false;
    if (!isWanted) {
      // A field that has just mounted isn't focused yet, so there is nothing to blur.
      if (!isMounting) {
        field.current?.blur();
        Keyboard.dismiss();
      }
      return;
    }
    const focusField = () => field.current?.focus();
    if (isMounting && deviceConfig.isIOS && navigation && !autoFocus) {
      // On iOS, open the keyboard after the screen's transition. Otherwise both animations would
      // stutter.
      return navigation.addListener('transitionEnd' as 'focus', focusField);
    }
    const timer = setTimeout(focusField, TimeDelay.delay100);
    return () => clearTimeout(timer);
  }, [isWanted, autoFocus, navigation]);
  return field;
};

export const SearchInput = (props: SearchInputProps) => {
  const {focus, onChangeText, navigation} = props;
  const query = props.query ?? '';
  const dispatch = useAppDispatch();
  const theme = useTheme(props.isDarkMode);
  const field = useWantedFocus(props);

  const hasArrow = !focus && !!query && !props.shouldHideArrow;
  const hasCamera = !focus && !query && !props.hideCamera;
  const canClear = !!focus && !!query;
  const goBack = () => (props.onPressArrowLeft ?? navigation?.goBack)?.();

  return (
    <View style={styles.row}>
      {hasArrow && (
        <TouchableOpacity
          hitSlop={Metrics.hitSlopBackSearch}
          onPress={goBack}
          accessibilityRole="button"
          accessibilityLabel="Вернуться назад"
        >
          <ArrowLeft color={theme.text} />
        </TouchableOpacity>
      )}
      <SearchField
        ref={field}
        value={query}
        placeholder={props.placeholder}
        isStub={props.isStub}
        onPress={props.onPress}
        onChangeText={text => onChangeText?.(collapseSpaces(text))}
        onSubmit={() => props.onSubmit?.(query)}
        onFocus={props.onFocus}
        onBlur={props.onBlur}
        withLens={!props.shouldHideLens}
        onClear={canClear ? () => onChangeText?.('') : undefined}
        keyboardType={props.keyboardType}
        maxLength={props.maxLengthInput}
        isDarkMode={theme.isDarkMode}
        cancelColor={props.cancelColor}
        style={props.inputStyle}
        textStyle={props.textInputStyle}
        boxTestID="searchInput"
        testID="searchTextField"
      >
        {hasCamera && (
          <TouchableOpacity
            style={styles.camera}
            // Pass no camera type, so that the camera screen starts with the photo search if it is
            // available.
            onPress={() => dispatch(stuffActions.openCameraRequest(''))}
            accessibilityRole="button"
            accessibilityLabel="Поиск по фото"
            testID="searchByPhoto"
          >
            <Camera color={theme.text} />
          </TouchableOpacity>
        )}
      </SearchField>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12},
  // Larger touch area, so that a press just beside the icon doesn't reach the field.
  camera: {padding: 10, margin: -10},
});
