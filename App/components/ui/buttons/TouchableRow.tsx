import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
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
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A text that shows more, or less. */
export const TouchableRow = (props: TouchableRowProps) => {
  const title = props.title || 'Показать полностью';
  const isDarkMode = useIsDarkMode();
  return (
    <TouchableOpacity
      style={[styles.row, props.style]}
      onPress={props.onPress}
      accessibilityRole="button"
      accessibilityLabel={title}
      testID={props.testID}
    >
      <FText style={[styles.title, isDarkMode && ApplicationStyles.darkLinkText, props.titleStyle]}>
        {title}
      </FText>
      {props.icon?.()}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  title: {...Fonts.type.base14, marginRight: 8, color: Colors.taviBlue},
});
