import {lazy, Suspense} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import type {LottiePlayerProps} from './LottiePlayer';

/** The player is heavy and comes only when an animation does. */
const Player = lazy(() => import('./lottieEngine'));

export const LottiePlayer = ({style, resizeMode, ...props}: LottiePlayerProps) => (
  <Suspense fallback={null}>
    <Player
      {...props}
      webStyle={{
        ...(StyleSheet.flatten(style as StyleProp<ViewStyle>) as object),
        objectFit: resizeMode === 'center' ? 'none' : resizeMode,
      }}
    />
  </Suspense>
);
