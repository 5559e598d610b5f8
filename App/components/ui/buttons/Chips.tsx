import {Cross} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toggled} from 'App/platform/toggled';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import type {ReactNode} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

type ChipsProps<Item> = {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Renders an icon if there is no title. */
  renderIcon?: () => ReactNode;
  /** Required if there is no title. */
  accessibilityLabel?: string;
  /** Passed to `onPress` and `onPressCross`. */
  item?: Item;
  onPress?: (item: Item) => void;
  /** Shows a cross that removes the chip or clears its selection. */
  onPressCross?: (item: Item) => void;
  /** Hides the cross. Pressing the selected chip calls `onPressCross` instead. */
  withoutIcon?: boolean;
  /** Undefined if the chip can't be selected, for example because it opens a page. */
  isSelected?: boolean;
  /** Whether only one chip of the group can be selected. Render these chips in a `radiogroup`. */
  isOption?: boolean;
  isDisabled?: boolean;
  type?: 'round' | 'square';
  style?: StyleProp<ViewStyle>;
  testID?: string;
  testIDCross?: string;
};

export const Chips = <Item,>(props: ChipsProps<Item>) => {
  const {title, item, isSelected = false, isDisabled, onPressCross, withoutIcon} = props;
  const hasState = props.isSelected !== undefined;
  const isDarkMode = useIsDarkMode();
  const [background, content] =
    COLORS[isDarkMode ? 'dark' : 'light'][isSelected ? 'selected' : 'unselected'];
  // Without a cross, a press on the selected chip does what the cross would do.
  const press = isSelected && withoutIcon ? onPressCross : props.onPress;
  return (
    <View
      style={[
        styles.chip,
        {backgroundColor: background},
        props.type === 'round' && styles.round,
        isDisabled && styles.disabled,
        props.style,
      ]}
    >
      <TouchableOpacity
        style={styles.body}
        disabled={isDisabled}
        onPress={() => press?.(item as Item)}
        accessibilityRole={props.isOption ? 'radio' : 'button'}
        accessibilityLabel={props.accessibilityLabel}
        {...(props.isOption ? {'aria-checked': isSelected} : hasState && toggled(isSelected))}
        aria-disabled={!!isDisabled}
        testID={props.testID && `${props.testID}-${isSelected}`}
      >
        {title ? (
          <FText numberOfLines={1} style={[styles.title, {color: content}, props.titleStyle]}>
            {title}
          </FText>
        ) : (
          props.renderIcon?.()
        )}
      </TouchableOpacity>
      {!!onPressCross && !withoutIcon && (
        // Keep the cross outside the chip's touchable, because a button must not contain another
        // button.
        <TouchableOpacity
          style={styles.cross}
          hitSlop={Metrics.hitSlopChips}
          onPress={() => onPressCross(item as Item)}
          accessibilityRole="button"
          accessibilityLabel="Убрать"
          testID={props.testIDCross}
        >
          <Cross size={16} color={content} />
        </TouchableOpacity>
      )}
    </View>
  );
};

/** Colours of the background and the content. */
const COLORS = {
  light: {
    unselected: [Colors.grey8, Colors.grey87],
    selected: [Colors.grey87, Colors.white],
  },
  dark: {
    unselected: [Colors.grey76, Colors.white],
    selected: [Colors.white, Colors.grey87],
  },
} as const;

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
  },
  body: {flexShrink: 1, alignItems: 'center', paddingHorizontal: 12, paddingVertical: 8},
  round: {borderRadius: 16},
  disabled: {opacity: 0.6},
  title: {...Fonts.type.bold12, maxWidth: 260},
  cross: {width: 16, height: 16, marginLeft: -4, marginRight: 12},
});
