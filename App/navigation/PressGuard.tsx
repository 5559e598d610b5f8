import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {usePressGuard} from './usePressGuard';

/** Stands around what a page shows, but not its header: the way back is always open. It scrolls at once. */
export const PressGuard = ({children}: PropsWithChildren) => {
  const isStray = usePressGuard();
  return (
    <View
      style={ApplicationStyles.withoutElement}
      onStartShouldSetResponderCapture={isStray}
      testID="pressGuard"
    >
      {children}
    </View>
  );
};
