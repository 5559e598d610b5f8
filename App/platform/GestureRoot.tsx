import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {findControl} from './pointing/findControl';
import {clearLastPress, endPress, registerPress} from './pointing/strayPress';

/**
 * Root of the app. Phones recognise gestures only inside a `GestureHandlerRootView`, so modals with
 * gestures have their own. Touches in modals still reach this component's `View`, because React
 * passes them up the component tree.
 */
export const GestureRoot = ({
  children,
  ...props
}: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView {...props}>
    <View
      style={ApplicationStyles.withoutElement}
      // If this returns true, the `View` takes the press, and no control gets it.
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
