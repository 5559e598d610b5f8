import {ItemCheckmark} from 'App/components/icons';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type ItemCheckBoxProps = {
  isSelected?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The mark of a row that can be chosen. The row takes the press. */
export const ItemCheckBox = ({isSelected, style}: ItemCheckBoxProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <View style={[styles.box, style, isSelected && styles.selected]} testID="checkBox">
      {isSelected && <ItemCheckmark />}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  box: {
    width: 16,
    height: 16,
    borderRadius: 2,
    borderWidth: 1,
    borderColor: Colors.grey38,
    backgroundColor: isDarkMode ? Colors.grey76 : Colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: {backgroundColor: Colors.taviBlue, borderColor: Colors.taviBlue},
}));
