import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type SeparatorProps = PropsWithChildren<{
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The server's own style; it wins. */
  blockStyle?: StyleProp<ViewStyle>;
}>;

export const Separator = ({isDarkMode, style, blockStyle, children}: SeparatorProps) => (
  <View style={[getStyles(useIsDarkMode(isDarkMode)).line, style, blockStyle]}>{children}</View>
);

const getStyles = themed(isDarkMode => ({
  line: {height: 1, backgroundColor: isDarkMode ? Colors.grey76 : Colors.grey12},
}));
