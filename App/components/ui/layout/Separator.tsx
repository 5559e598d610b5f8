import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type SeparatorProps = PropsWithChildren<{
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Style from the server. Overrides `style`. */
  blockStyle?: StyleProp<ViewStyle>;
}>;

export const Separator = ({isDarkMode, style, blockStyle, children}: SeparatorProps) => {
  const styles = useStyles(isDarkMode);
  return <View style={[styles.line, style, blockStyle]}>{children}</View>;
};

const useStyles = themed(theme => ({
  line: {height: 1, backgroundColor: theme.divider},
}));
