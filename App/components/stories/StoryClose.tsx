import {CloseIcon} from 'App/components/icons';
import {Colors} from 'App/theme/Colors';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';

type StoryCloseProps = {onPress: () => void; style?: StyleProp<ViewStyle>};

export const StoryClose = ({onPress, style}: StoryCloseProps) => (
  <TouchableOpacity
    style={[styles.button, style]}
    onPress={onPress}
    accessibilityRole="button"
    accessibilityLabel="Закрыть истории"
    testID="closeButton"
  >
    <CloseIcon color={Colors.white} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 38,
    right: 8,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
