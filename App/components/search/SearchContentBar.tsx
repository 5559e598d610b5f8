/*
 * Lays out the bar of the search screen: a back button, the input and a button that starts the
 * search. The text is owned by the parent, while the focus state is kept here and handed to the
 * input. The search button depends on the length of the query and on `isSubmitting`, which the
 * parent sets.
 */
import {ArrowLeft, Search} from 'App/components/icons';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import size from 'es-toolkit/compat/size';
import {TouchableOpacity, View} from 'react-native';
import {SearchInput, type SearchInputProps} from './SearchInput';
import {useFocusState} from './useFocusState';

type SearchContentBarProps = Pick<
  SearchInputProps,
  | 'focus'
  | 'isDarkMode'
  | 'navigation'
  | 'onBlur'
  | 'onChangeText'
  | 'onFocus'
  | 'onSubmit'
  | 'query'
> & {
  onPressBack?: () => void;
  /** Shows a loader while the search results are being opened. */
  isSubmitting?: boolean;
};

export const SearchContentBar = ({onPressBack, isSubmitting, ...props}: SearchContentBarProps) => {
  const {navigation, onSubmit} = props;
  // The fallback serves the button only. The input receives the original `query` through the
  // spread props.
  const query = props.query ?? '';
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const [isFocused, setFocused] = useFocusState(props.focus);
  // The comparison is strict, so a query of exactly `minSearchLength` characters still leaves the
  // button disabled. Spaces count, because the text isn't trimmed. This limits the button only:
  // `onSubmit` also goes to the input without this check.
  const isActive = size(query) > Constants.minSearchLength;
  // `isSubmitting` disables the button as well, so a second press can't submit again while the
  // results are opening. The input's own lens and arrow are hidden because this bar draws both
  // outside of it.
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        hitSlop={Metrics.hitSlopBackSearch}
        onPress={() => (onPressBack ?? navigation?.goBack)?.()}
        accessibilityRole="button"
        accessibilityLabel="Отмена"
        testID="searchBackButton"
      >
        <ArrowLeft color={styles.active.backgroundColor} />
      </TouchableOpacity>
      <SearchInput
        {...props}
        focus={isFocused}
        onFocus={() => {
          // The spread passes the caller's `onFocus` first and this handler overrides it, so both
          // the state and the caller must be served here.
          setFocused();
          props.onFocus?.();
        }}
        shouldHideLens
        shouldHideArrow
        hideCamera
      />
      <TouchableOpacity
        style={[styles.button, isActive && styles.active]}
        disabled={!isActive || isSubmitting}
        onPress={() => onSubmit?.(query)}
        accessibilityRole="button"
        accessibilityLabel="Найти"
        aria-disabled={!isActive}
        testID="searchButton"
      >
        {isSubmitting ? (
          // Invert the loader, because the button is dark in light mode and light in dark mode.
          <Loader size={20} isDarkMode={!isDarkMode} />
        ) : (
          <Search color={isActive ? styles.activeIcon.color : styles.icon.color} />
        )}
      </TouchableOpacity>
    </View>
  );
};

/**
 * `icon` and `activeIcon` only hold colors for the `color` prop of the lens. `active` is applied
 * to the button, and its background also colors the back arrow, so changing it affects both.
 */
const useStyles = themed(theme => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 56,
    paddingHorizontal: LAYOUT_INDENT,
  },
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: theme.controlSecondary,
  },
  icon: {color: theme.isDarkMode ? Colors.darkDisabled : Colors.grey24},
  active: {backgroundColor: theme.text},
  activeIcon: {color: theme.background},
}));
