import type {ComponentProps} from 'react';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {forgetPress, judgePress} from './pointing/strayPress';

/** Phones recognise gestures only in here. What is touched in windows over the app passes here, too. */
export const GestureRoot = (props: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView
    {...props}
    onStartShouldSetResponderCapture={({nativeEvent}) =>
      judgePress(nativeEvent.pageX, nativeEvent.pageY)
    }
    onTouchCancel={forgetPress}
  />
);
