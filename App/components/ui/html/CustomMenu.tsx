import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {Modal} from 'App/platform/Modal';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getScreenSize} from 'App/theme/screenSize';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {useRef} from 'react';
import {Pressable, StyleSheet, TouchableOpacity} from 'react-native';

/** Position in the window. */
export type Position = {top: number; left: number};

type CustomMenuProps = {
  visible: boolean;
  /** Position of the finger. */
  position: Position;
  onPress: () => void;
  /** Called when the menu should close. */
  onModalHide: () => void;
};

const WIDTH = 120;
const OFFSET = deviceConfig.isTablet ? {top: 85, left: 50} : {top: 60, left: 30};

/** Puts the menu next to the finger, but fully on the screen. */
const getMenuPosition = ({top, left}: Position): Position => {
  const {width} = getScreenSize();
  const start = left + WIDTH > width ? width - WIDTH : left;
  return {top: Math.max(0, top - OFFSET.top), left: Math.max(0, start - OFFSET.left)};
};

/** Menu with the button "Копировать", opened by a long press. */
export const CustomMenu = ({visible, position, onPress, onModalHide}: CustomMenuProps) => {
  const styles = useStyles();
  // Close the menu only after a new touch. Browsers treat the end of the long press as a press on
  // the backdrop, which has just opened under the finger.
  const hasTouched = useRef(false);
  return (
    visible && (
      <Modal
        transparent
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={onModalHide}
        accessibilityLabel="Выберите действие"
      >
        <Pressable
          style={styles.backdrop}
          onPressIn={() => {
            hasTouched.current = true;
          }}
          onPress={() => hasTouched.current && onModalHide()}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
        />
        <TouchableOpacity
          activeOpacity={1}
          style={[styles.button, getMenuPosition(position)]}
          onPress={onPress}
          accessibilityRole="button"
          accessibilityLabel="Копировать"
        >
          <FText style={styles.text}>Копировать</FText>
        </TouchableOpacity>
      </Modal>
    )
  );
};

const useStyles = themed(theme => ({
  backdrop: {...StyleSheet.absoluteFill, ...withoutOutline},
  button: {
    position: 'absolute',
    width: WIDTH,
    height: 30,
    paddingTop: 5,
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: theme.isDarkMode ? Colors.grey66 : Colors.grey87,
  },
  text: {...Fonts.type.base14, color: Colors.white},
}));
