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
  /** Gets the place of the chosen action; on iOS that of the cancelling one too. */
  onPress: (index: number) => void;
  onMenuOpen?: () => void;
  /** Called when the menu is left without a choice, except on iOS. */
  onMenuClose?: () => void;
  title?: string;
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
  /** In place of the title and the two places above. */
  iosButtonProps?: ActionSheetOptions;
  /** In place of the three dots. */
  button?: ReactNode;
  disabled?: boolean;
  isVertical?: boolean;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** What else its button shows, for screen readers. */
  summary?: string;
  testID?: string;
  isDarkMode?: boolean;
};

/** A button that opens a menu: the system's own on iOS, a list elsewhere. */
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
        // However often it is pressed, the menu opens once.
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
