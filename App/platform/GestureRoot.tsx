import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {findControl} from './pointing/findControl';
import {clearLastPress, endPress, registerPress} from './pointing/strayPress';

/**
 * Phones recognise gestures only inside a `GestureHandlerRootView`: windows over the app that need gestures have their
 * own. React hands their touches to the `View` in here all the same.
 */
export const GestureRoot = ({
  children,
  ...props
}: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView {...props}>
    <View
      style={ApplicationStyles.withoutElement}
      onStartShouldSetResponderCapture={({target, nativeEvent: {pageX, pageY, timestamp}}) =>
        registerPress({control: findControl(target), x: pageX, y: pageY, at: timestamp})
      }
      onTouchEnd={({nativeEvent: {pageX, pageY}}) => endPress({x: pageX, y: pageY})}
      onTouchCancel={clearLastPress}
    >
      {children}
    </View>
  </GestureHandlerRootView>
);
