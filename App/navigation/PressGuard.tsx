import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {usePressGuard} from './usePressGuard';

/**
 * Ignores presses on the content of a page that has just opened, because they were meant for the
 * previous page. Scrolling and the header always work.
 */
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
