import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useBottomBarInset} from 'App/helpers/hooks/useBottomInset';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

/** Bar with a page's buttons at the bottom of the screen. Snackbars appear above it. */
export const BottomBar = ({children, style}: PropsWithChildren<{style?: StyleProp<ViewStyle>}>) => {
  const styles = useStyles();
  const inset = useBottomBarInset();
  const [height, setHeight] = useState(0);
  useBottomBar(height);
  return (
    <View
      style={[styles.bar, {paddingBottom: Math.max(inset, 16)}, style]}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height - inset)}
    >
      {children}
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {
    paddingHorizontal: LAYOUT_INDENT,
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: theme.barBorder,
    backgroundColor: theme.background,
  },
}));
