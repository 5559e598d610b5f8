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
  /** The field should have the focus. */
  focus?: boolean;
  /** A button that looks like a field. */
  isStub?: boolean;
  onPress?: () => void;
  placeholder?: string;
  hideCamera?: boolean;
  shouldHideArrow?: boolean;
  shouldHideLens?: boolean;
  maxLengthInput?: number;
  keyboardType?: KeyboardTypeOptions;
  /** Doesn't wait for the screen to slide in. */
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

/** Opens and closes the keyboard as the bar around the field wishes. */
const useWantedFocus = ({focus, isStub, autoFocus, navigation}: SearchInputProps) => {
  const field = useRef<TextInput>(null);
  const isLoaded = useAppSelector(({stuff}) => stuff.isLoaded);
  const isWanted = !!focus && !isStub && isLoaded;
  const isFirst = useRef(true);

  useEffect(() => {
    const isMounting = isFirst.current;
    isFirst.current = false;
    if (!isWanted) {
      if (!isMounting) {
        field.current?.blur();
        Keyboard.dismiss();
      }
      return;
    }
    const open = () => field.current?.focus();
    if (isMounting && deviceConfig.isIOS && navigation && !autoFocus) {
      // A keyboard that rises while the screen slides in makes both stumble.
      return navigation.addListener('transitionEnd' as 'focus', open);
    }
    const timer = setTimeout(open, TimeDelay.delay100);
    return () => clearTimeout(timer);
  }, [isWanted, autoFocus, navigation]);
  return field;
};

/** The text field of a search, with the ways back, to an empty query and to the search by photo. */
export const SearchInput = (props: SearchInputProps) => {
  const {focus, onChangeText, navigation} = props;
  const query = props.query ?? '';
  const dispatch = useAppDispatch();
  const theme = useTheme(props.isDarkMode);
  const field = useWantedFocus(props);

  const goBack = () => (props.onPressArrowLeft ?? navigation?.goBack)?.();

  return (
    <View style={styles.row}>
      {!focus && !!query && !props.shouldHideArrow && (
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
        onClear={query && focus ? () => onChangeText?.('') : undefined}
        keyboardType={props.keyboardType}
        maxLength={props.maxLengthInput}
        isDarkMode={theme.isDarkMode}
        cancelColor={props.cancelColor}
        style={props.inputStyle}
        textStyle={props.textInputStyle}
        boxTestID="searchInput"
        testID="searchTextField"
      >
        {!focus && !query && !props.hideCamera && (
          <TouchableOpacity
            style={styles.camera}
            // The photo search itself decides what it looks for.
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
  // A press just beside it isn't meant for the field around.
  camera: {padding: 10, margin: -10},
});
