import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {findControl} from './pointing/findControl';
import {endPress, forgetPress, judgePress} from './pointing/strayPress';

/** Phones recognise gestures only inside this view. Touches in windows over the app pass through it, too. */
export const GestureRoot = ({
  children,
  ...props
}: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView {...props}>
    <View
      style={ApplicationStyles.withoutElement}
      onStartShouldSetResponderCapture={({target, nativeEvent: {pageX, pageY, timestamp}}) =>
        judgePress({control: findControl(target), x: pageX, y: pageY, at: timestamp})
      }
      onTouchEnd={({nativeEvent: {pageX, pageY}}) => endPress({x: pageX, y: pageY})}
      onTouchCancel={forgetPress}
    >
      {children}
    </View>
  </GestureHandlerRootView>
);
