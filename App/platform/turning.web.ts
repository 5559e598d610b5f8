import type {ViewStyle} from 'react-native';

export const turning = {
  animationKeyframes: {from: {transform: 'rotate(0deg)'}, to: {transform: 'rotate(360deg)'}},
  animationDuration: '900ms',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as ViewStyle;
