import {createContext, useContext} from 'react';
import {StyleSheet} from 'react-native';
import {InnerScreen, ScreenContext, type ScreenProps, ScreenStack} from 'react-native-screens';
import type {StatusBarProps} from './StatusBar';

const StyleContext = createContext<StatusBarProps['style']>('dark');

const StyledScreen = (props: ScreenProps) => (
  <InnerScreen {...props} statusBarStyle={useContext(StyleContext)} />
);

/** React Native's own can't set it, as of iOS 27: the system asks the page in sight. Until there is one, it asks the empty one here. */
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
