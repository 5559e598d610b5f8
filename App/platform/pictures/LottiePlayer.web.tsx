import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import type {LottiePlayerProps} from './LottiePlayer';

/** The player is heavy and comes only when an animation does. */
const Player = lazyPart(async () => (await import('./lottieEngine')).default);

export const LottiePlayer = ({style, resizeMode, ...props}: LottiePlayerProps) => (
  <Suspense fallback={<View style={style} />}>
    <Player
      {...props}
      webStyle={{
        ...(StyleSheet.flatten(style as StyleProp<ViewStyle>) as object),
        objectFit: resizeMode === 'center' ? 'none' : resizeMode,
      }}
    />
  </Suspense>
);
