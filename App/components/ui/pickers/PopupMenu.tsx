import {More} from 'App/components/icons/actions';
import {TimeDelay} from 'App/config/TimeDelay';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {type ActionSheetOptions, showActionSheet} from 'App/platform/actionSheet';
import {described} from 'App/platform/described';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {type ReactNode, useEffect, useRef} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';
import {Picker, type PickerHandle} from './Picker';

type PopupMenuProps = {
  actions: readonly string[];
  /** Called with the index of the selected action. On iOS, also called if the user cancels. */
  onPress: (index: number) => void;
  onMenuOpen?: () => void;
  /** Called when the user closes the menu without selecting an action. Not called on iOS. */
  onMenuClose?: () => void;
  title?: string;
  /** Index of the action that cancels, on iOS. 2 by default. */
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
  /** Replaces `title`, `cancelButtonIndex` and `destructiveButtonIndex`. */
  iosButtonProps?: ActionSheetOptions;
  /** Replaces the three dots. */
  button?: ReactNode;
  disabled?: boolean;
  isVertical?: boolean;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** Announced by screen readers after the button's label. */
  summary?: string;
  testID?: string;
  isDarkMode?: boolean;
};

/** Button that opens a menu: the native action sheet on iOS, a list elsewhere. */
export const PopupMenu = (props: PopupMenuProps) => {
  const {actions, onPress, title, cancelButtonIndex = 2, destructiveButtonIndex, button} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const picker = useRef<PickerHandle>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const open = () => {
    props.onMenuOpen?.();
    if (showActionSheet) {
      const options = props.iosButtonProps ?? {cancelButtonIndex, destructiveButtonIndex, title};
      showActionSheet(
        actions,
        {userInterfaceStyle: isDarkMode ? 'dark' : 'light', ...options},
        onPress,
      );
    } else {
      picker.current?.show();
    }
  };

  return (
    <>
      <TouchableOpacity
        style={[styles.button, props.style]}
        hitSlop={button ? undefined : Metrics.hitSlopSize}
        disabled={props.disabled}
        // Debounce presses, so that several quick ones open the menu only once.
        onPress={() => {
          clearTimeout(timer.current);
          timer.current = setTimeout(open, TimeDelay.delay500);
        }}
        accessibilityRole="button"
        accessibilityLabel={props.accessibilityLabel ?? 'Подробнее'}
        {...described(props.summary)}
        aria-disabled={!!props.disabled}
        testID={props.testID}
      >
        {button ?? (
          <More
            color={isDarkMode ? Colors.grey38 : props.iconColor}
            isVertical={props.isVertical}
          />
        )}
      </TouchableOpacity>
      {!showActionSheet && (
        <Picker
          ref={picker}
          items={actions.map((label, option) => ({option, label}))}
          hideSelectedOption
          title={title}
          onSubmit={onPress}
          onPressToggle={props.onMenuClose}
          isDarkMode={isDarkMode}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({button: {padding: 2}});
