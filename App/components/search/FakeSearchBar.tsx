/*
 * Wraps the search input in a header row and adds a cancel button while the search is focused. The
 * focus state lives in this component and is passed down to the input, whose focus event updates
 * it. Everything the bar doesn't use itself goes to the input unchanged.
 */
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, TouchableOpacity, View, type ViewProps, type ViewStyle} from 'react-native';
import {SearchInput, type SearchInputProps} from './SearchInput';
import {useFocusState} from './useFocusState';

/**
 * The arrow and the lens are left to the input's defaults, so callers can't hide them here.
 */
type FakeSearchBarProps = Omit<SearchInputProps, 'shouldHideArrow' | 'shouldHideLens'> & {
  disabled?: boolean;
  blockTestID?: string;
  /** Called by "Отмена". By default, the screen closes. */
  onPressBack?: () => void;
  style?: StyleProp<ViewStyle>;
  darkStyle?: StyleProp<ViewStyle>;
  onLayout?: ViewProps['onLayout'];
};

/** Search bar of headers. If `isStub` is set, it is a button that opens the search. */
export const FakeSearchBar = (props: FakeSearchBarProps) => {
  // `input` still contains `focus`, `onPress` and `onFocus`. The explicit props must therefore
  // come after the spread, or the caller's values would replace them.
  const {disabled, onPressBack, blockTestID, style, darkStyle, onLayout, ...input} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  // `props.focus` feeds this state, and the focus event of the input sets it too.
  const [isFocused, setFocused] = useFocusState(props.focus);
  return (
    <View
      style={[styles.bar, style, isDarkMode && darkStyle]}
      onLayout={onLayout}
      testID={blockTestID}
    >
      <SearchInput
        {...input}
        focus={isFocused}
        onPress={disabled ? undefined : props.onPress}
        onFocus={() => {
          // This handler replaces the caller's `onFocus` on the input, so it has to call that one
          // itself.
          setFocused();
          props.onFocus?.();
        }}
      />
      {isFocused && (
        <TouchableOpacity
          onPress={() => (onPressBack ?? props.navigation?.goBack)?.()}
          accessibilityRole="button"
          accessibilityLabel="Отмена"
          testID="searchBackButton"
        >
          <FText style={styles.cancel}>Отмена</FText>
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 40,
    paddingHorizontal: LAYOUT_INDENT,
  },
  cancel: {...Fonts.type.base14, color: theme.text},
}));
