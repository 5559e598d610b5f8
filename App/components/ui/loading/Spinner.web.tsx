import {turning} from 'App/platform/turning.web';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, View} from 'react-native';
import type {SpinnerProps} from './Spinner';

const RING = [Colors.taviBlue, Colors.grey12] as const;

/**
 * Spinner with a CSS animation. It appears at once, because it doesn't need the animation player.
 */
export const Spinner = ({size, color: [ring, ground] = RING}: SpinnerProps) => (
  <View
    style={[
      styles.ring,
      {
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: Math.max(2, size / 12),
        borderColor: ground,
        borderTopColor: ring,
      },
    ]}
  />
);

const styles = StyleSheet.create({ring: turning});
