import {CloseIcon} from 'App/components/icons';
import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type StoryCloseProps = {onPress: () => void; style?: StyleProp<ViewStyle>};

/** Distance from the top of the screen to the lower edge of the button. */
const CORNER_END = deviceConfig.hasNotch ? 120 : 100;

/** Close button in the corner of the stories. Its touch area is much larger than the cross. */
export const StoryClose = ({onPress, style}: StoryCloseProps) => {
  const {top} = useSafeAreaInsets();
  // The button starts below the status bar, which is `top` high.
  const minHeight = CORNER_END - top;
  return (
    <TouchableOpacity
      style={[styles.corner, {minHeight}, style]}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel="Закрыть истории"
      testID="closeButton"
    >
      <View style={styles.cross}>
        <CloseIcon color={Colors.white} />
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  corner: {position: 'absolute', top: 0, right: 0, width: 60, paddingTop: 38, paddingRight: 8},
  cross: {
    alignSelf: 'flex-end',
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
