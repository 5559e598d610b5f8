import {ItemCheckmark} from 'App/components/icons';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type ItemCheckBoxProps = {
  isSelected?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Check box without a press handler, because the button, row or card around it can be pressed. */
export const ItemCheckBox = ({isSelected, style}: ItemCheckBoxProps) => {
  const styles = useStyles();
  return (
    <View style={[styles.box, style, isSelected && styles.selected]} testID="checkBox">
      {isSelected && <ItemCheckmark />}
    </View>
  );
};

const useStyles = themed(theme => ({
  box: {
    width: 16,
    height: 16,
    borderRadius: 2,
    borderWidth: 1,
    borderColor: Colors.grey38,
    backgroundColor: theme.control,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: {backgroundColor: Colors.taviBlue, borderColor: Colors.taviBlue},
}));
