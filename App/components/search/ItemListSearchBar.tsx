import {ArrowLeft} from 'App/components/icons';
import {KEEPS_FOCUS} from 'App/components/ui/fields/keepsFocus';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {Loader} from 'App/components/ui/loading/Loader';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {setSubtitle} from 'App/helpers/text/plurals';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {getTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  Keyboard,
  type StyleProp,
  type TextInput,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {collapseSpaces} from './SearchInput';

type ItemListSearchBarProps = {
  /** Initial text. */
  query?: string | null;
  onChangeText?: (text: string) => void;
  onSubmit?: () => void;
  onPressArrowLeft?: () => void;
  onPressCancel?: () => void;
  onBlurInput?: () => void;
  /** If set, "Отмена" leaves the keyboard open and doesn't pass the text to the parent. */
  withoutDismissKeyboard?: boolean;
  /** Change this value together with `query` to clear the field. */
  updateInput?: unknown;
  route?: ActiveRoute;
  totalCount?: number;
  fetching?: boolean;
  placeholder?: string;
  /** Shows a search icon instead of the count, and doesn't focus the field automatically. */
  withIcon?: boolean;
  hideLeftButton?: boolean;
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  cancelButtonStyle?: StyleProp<TextStyle>;
  onLayout?: ViewProps['onLayout'];
};

const {isIOS, hasNotchIos, hasDynamicIsland} = deviceConfig;

/** On iOS, the height includes the status bar. Elsewhere, a margin leaves room for it. */
const getBarHeight = () => {
  if (!isIOS) {
    return 56;
  }
  if (hasDynamicIsland) {
    return 100;
  }
  return hasNotchIos ? 90 : 64;
};

/**
 * Stores the text of the field, which is `query` at first. Later changes of `query` only matter in
 * two cases:
 * - If the field is empty and a link has opened the page, the field shows the new `query`.
 * - Otherwise, if `updateInput` has changed too, the field is cleared.
 */
const useOwnText = ({query, updateInput, route, onChangeText}: ItemListSearchBarProps) => {
  const [text, setText] = useState(query ?? '');
  const change = (next: string) => {
    setText(collapseSpaces(next));
    onChangeText?.(next);
  };

  const lastProps = useRef({query, updateInput});
  const handleNewQuery = useEffectEvent(() => {
    const hasNewQuery = query !== lastProps.current.query;
    const hasNewUpdateInput = updateInput !== lastProps.current.updateInput;
    lastProps.current = {query, updateInput};
    if (!hasNewQuery) {
      return;
    }
    const params: {isOpenedFromLink?: boolean} = route?.params ?? {};
    if (!text && params.isOpenedFromLink) {
      change(query ?? '');
    } else if (hasNewUpdateInput) {
      change('');
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run only when one of these changes
  useEffect(() => handleNewQuery(), [query, updateInput]);
  return {text, change, reset: () => setText(query ?? '')};
};

type ItemCountProps = Pick<ItemListSearchBarProps, 'totalCount' | 'fetching'> & {
  isDarkMode: boolean;
  onPress: () => void;
};

const ItemCount = ({totalCount, fetching, isDarkMode, onPress}: ItemCountProps) => {
  const styles = useStyles(isDarkMode);
  return fetching && !totalCount ? (
    <Loader size={12} isDarkMode={isDarkMode} />
  ) : (
    <TouchableOpacity onPress={onPress} accessibilityRole="button">
      <DescriptionFadeOut
        backgroundColor={getTheme(isDarkMode).controlSecondary}
        style={fadeStyle}
      />
      <FText style={styles.count} numberOfLines={1} testID="itemsCount">
        {setSubtitle({emptyText: '0 товаров'}, totalCount)}
      </FText>
    </TouchableOpacity>
  );
};

/**
 * Header with a search field for the current list and the number of its items. While the field is
 * focused, a cancel button replaces the number and the back button.
 */
export const ItemListSearchBar = (props: ItemListSearchBarProps) => {
  const {withIcon, route} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const {top} = useSafeAreaInsets();
  const field = useRef<TextInput>(null);
  const {text, change, reset} = useOwnText(props);
  const [isFocused, setIsFocused] = useState(!withIcon);

  useEffect(() => {
    if (!withIcon) {
      const timer = setTimeout(() => field.current?.focus(), TimeDelay.delay1);
      return () => clearTimeout(timer);
    }
  }, [withIcon]);

  const cancel = () => {
    const typedText = text.trimStart();
    if (!props.withoutDismissKeyboard) {
      props.onChangeText?.(typedText);
      field.current?.blur();
      Keyboard.dismiss();
    }
    props.onPressCancel?.();
    // "Отмена" also undoes the clearing of the field, so show the list's query again.
    if (props.withoutDismissKeyboard && !typedText) {
      reset();
    }
  };

  return (
    <View
      style={[styles.bar, !isIOS && {marginTop: top}, props.containerStyle]}
      onLayout={props.onLayout}
    >
      <View style={styles.row} testID={route?.name}>
        {!isFocused && !props.hideLeftButton && (
          <TouchableOpacity
            hitSlop={Metrics.hitSlopBackSearch}
            onPress={props.onPressArrowLeft}
            accessibilityRole="button"
            accessibilityLabel="Вернуться назад"
          >
            <ArrowLeft color={styles.cancel.color} />
          </TouchableOpacity>
        )}
        <SearchField
          ref={field}
          value={text}
          placeholder={props.placeholder}
          onChangeText={change}
          onSubmit={() => {
            props.onSubmit?.();
            Keyboard.dismiss();
          }}
          onFocus={() => setIsFocused(true)}
          onBlur={() => {
            if (isFocused) {
              setIsFocused(false);
              props.onBlurInput?.();
            }
          }}
          withLens={isFocused || withIcon}
          onClear={isFocused && text ? () => change('') : undefined}
          enablesReturnKeyAutomatically
          isDarkMode={isDarkMode}
          style={props.style}
          testID="itemListSearchInput"
        >
          {!isFocused && !withIcon && (
            <ItemCount
              totalCount={props.totalCount}
              fetching={props.fetching}
              isDarkMode={isDarkMode}
              onPress={() => field.current?.focus()}
            />
          )}
        </SearchField>
        {isFocused && (
          <View {...KEEPS_FOCUS}>
            <TouchableOpacity onPress={cancel} accessibilityRole="button">
              <FText style={[styles.cancel, props.cancelButtonStyle]}>Отмена</FText>
            </TouchableOpacity>
          </View>
        )}
      </View>
    </View>
  );
};

/** Fades out the end of a long query. */
const fadeStyle = {right: '100%', top: -8, bottom: -8, width: 40, height: 'auto'} as const;

const useStyles = themed(theme => ({
  bar: {
    height: getBarHeight(),
    justifyContent: 'flex-end',
    paddingHorizontal: LAYOUT_INDENT,
    backgroundColor: theme.background,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, height: 56},
  count: {...Fonts.type.base12, color: theme.textSecondary},
  cancel: {...Fonts.type.base14, color: theme.text},
}));
