import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type {ReactElement} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';

type TouchableRowProps = {
  title?: string;
  onPress: () => void;
  /** Drawn after the text. */
  icon?: () => ReactElement;
  /** White text in place of the accent colour. */
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A text that shows more, or less. */
export const TouchableRow = (props: TouchableRowProps) => {
  const title = props.title || 'Показать полностью';
  return (
    <TouchableOpacity
      style={[styles.row, props.style]}
      onPress={props.onPress}
      accessibilityRole="button"
      accessibilityLabel={title}
      testID={props.testID}
    >
      <FText style={[styles.title, props.isDarkMode && styles.white, props.titleStyle]}>
        {title}
      </FText>
      {props.icon?.()}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  title: {...Fonts.type.base14, marginRight: 8, color: Colors.taviBlue},
  white: {color: Colors.white},
});
