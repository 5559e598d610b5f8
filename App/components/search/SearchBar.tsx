/*
 * Combines a search field with a back arrow and a cancel button, showing at most one of the two.
 * The text belongs to the parent: each edit is reported and comes back as `query`. Whether the
 * search is open is kept here, because it can start from the parent's `focus` or from a tap on the
 * field. A change of `focus` updates that state during rendering, and an effect then moves the
 * real focus to match.
 */
import {ArrowLeft} from 'App/components/icons';
import {FText} from 'App/components/ui/FText';
import {SearchField} from 'App/components/ui/SearchField';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useEffect, useRef, useState} from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInput,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

type SearchBarProps = {
  query?: string;
  onChangeText?: (text: string) => void;
  /** The keyboard's search key. */
  onSubmit?: (text: string) => void;
  /** "Отмена", shown from the first focus on. */
  onPressBack?: () => void;
  /** The arrow beside a text that isn't being edited. */
  onPressArrowLeft?: () => void;
  /** The field takes the focus when this turns true, and gives it up when it turns false. */
  focus?: boolean;
  placeholder?: string;
  keyboardType?: KeyboardTypeOptions;
  maxLengthInput?: number;
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<ViewStyle>;
  blockTestID?: string;
};

/** The search field of a bar, with the way out of the search. */
export const SearchBar = (props: SearchBarProps) => {
  const {query = '', focus = false, onChangeText, onPressArrowLeft} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const field = useRef<TextInput>(null);
  // Tapping the field also sets this to true. Losing the keyboard focus doesn't reset it, so the
  // cancel button stays until `focus` changes to false.
  const [isOpen, setIsOpen] = useState(focus);
  const [lastFocus, setLastFocus] = useState(focus);
  // Adjusts the state during rendering, so React renders again before showing the old buttons.
  // `lastFocus` must be updated here, or the condition would stay true and rendering would loop.
  // Comparing with it also keeps a tap's `isOpen` intact while `focus` is unchanged.
  if (focus !== lastFocus) {
    setLastFocus(focus);
    setIsOpen(focus);
  }

  useEffect(() => {
    if (!focus) {
      field.current?.blur();
      return;
    }
    // The cleanup cancels a pending focus if the bar unmounts or `focus` turns false within the
    // delay. Otherwise the field could take the focus after it was told to give it up.
    const timer = setTimeout(() => field.current?.focus(), TimeDelay.delay100);
    return () => clearTimeout(timer);
  }, [focus]);

  // The arrow needs a query, so a closed bar with an empty field shows neither button. Runs of
  // whitespace are collapsed before the parent sees them: "red   shoes" is reported as "red
  // shoes", while a single space at the end stays, so that the next word can be typed. Submitting
  // passes `query`, the parent's text, and not the event's.
  return (
    <View style={[styles.bar, props.style]} accessibilityLabel="Поиск" testID={props.blockTestID}>
      {!isOpen && !!query && (
        <TouchableOpacity
          hitSlop={Metrics.hitSlopBackSearch}
          onPress={onPressArrowLeft}
          accessibilityRole="button"
          accessibilityLabel="Вернуться назад"
        >
          <ArrowLeft color={isDarkMode ? Colors.white : Colors.grey100} />
        </TouchableOpacity>
      )}
      <SearchField
        field={field}
        value={query}
        onChangeText={text => onChangeText?.(text.replace(/\s{2,}/g, ' '))}
        onSubmitEditing={() => props.onSubmit?.(query)}
        onFocus={() => setIsOpen(true)}
        placeholder={props.placeholder ?? 'Найти в Тавимарт'}
        keyboardType={props.keyboardType}
        maxLength={props.maxLengthInput ?? Constants.maxLengthInput}
        isDarkMode={isDarkMode}
        style={props.inputStyle}
        boxTestID="searchInput"
        testID="searchTextField"
      />
      {isOpen && (
        <TouchableOpacity
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={props.onPressBack}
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

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16},
  cancel: {...Fonts.type.bold14, color: Colors.taviBlue},
});
