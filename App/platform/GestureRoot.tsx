import type {ComponentProps} from 'react';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {findControl} from './pointing/findControl';
import {endPress, forgetPress, judgePress} from './pointing/strayPress';

/** Phones recognise gestures only in here. What is touched in windows over the app passes here, too. */
export const GestureRoot = (props: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView
    {...props}
    onStartShouldSetResponderCapture={({target, nativeEvent: {pageX, pageY, timestamp}}) =>
      judgePress({control: findControl(target), x: pageX, y: pageY, at: timestamp})
    }
    onTouchEnd={({nativeEvent: {pageX, pageY}}) => endPress({x: pageX, y: pageY})}
    onTouchCancel={forgetPress}
  />
);
