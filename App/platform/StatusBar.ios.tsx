import {createContext, useContext} from 'react';
import {StyleSheet} from 'react-native';
import {InnerScreen, ScreenContext, type ScreenProps, ScreenStack} from 'react-native-screens';
import type {StatusBarProps} from './StatusBar';

const StyleContext = createContext<StatusBarProps['style']>('dark');

const StyledScreen = (props: ScreenProps) => {
  const style = useContext(StyleContext);
  return <InnerScreen {...props} statusBarStyle={style} />;
};

/**
 * Sets the style of the status bar on each screen of the app. React Native's `StatusBar` has no
 * effect since iOS 27, because iOS uses the style of the visible screen. The empty screen here sets
 * the style until the app shows its first screen.
 */
export const StatusBar = ({style, children}: StatusBarProps) => (
  <StyleContext value={style}>
    <ScreenContext value={StyledScreen as typeof InnerScreen}>
      <ScreenStack style={styles.empty}>
        <StyledScreen activityState={2} />
      </ScreenStack>
      {children}
    </ScreenContext>
  </StyleContext>
);

const styles = StyleSheet.create({empty: {position: 'absolute'}});
