import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactElement} from 'react';
import {type StyleProp, type TextStyle, TouchableOpacity, type ViewStyle} from 'react-native';

type TouchableRowProps = {
  title?: string;
  onPress: () => void;
  /** Renders an icon after the title. */
  icon?: () => ReactElement;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** Text link for an action, such as expanding content or editing a review. */
export const TouchableRow = (props: TouchableRowProps) => {
  const title = props.title || 'Показать полностью';
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={[styles.row, props.style]}
      onPress={props.onPress}
      accessibilityRole="button"
      accessibilityLabel={title}
      testID={props.testID}
    >
      <FText style={[styles.title, props.titleStyle]}>{title}</FText>
      {props.icon?.()}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center'},
  title: {...Fonts.type.base14, marginRight: 8, color: theme.accent},
}));
