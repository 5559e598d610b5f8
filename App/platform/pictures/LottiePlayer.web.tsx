import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import type {LottiePlayerProps} from './LottiePlayer';

/** The player is large, so it loads only when an animation is rendered. */
const Player = lazyComponent(async () => (await import('./lottieEngine')).default);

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
