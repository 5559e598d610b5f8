import {type GradientSettings, toCssGradient} from 'App/helpers/colors/gradients';
import type {PropsWithChildren} from 'react';
import {View, type ViewStyle} from 'react-native';

/**
 * CSS gradient. The package for native gradients would measure each one first, which slows down
 * scrolling.
 */
export const Gradient = ({children, ...settings}: PropsWithChildren<GradientSettings>) => {
  const [first, second = first, ...others] = settings.colors ?? [];
  if (!first || !second) {
    return null;
  }
  const css = toCssGradient({...settings, colors: [first, second, ...others]});
  return <View style={[settings.style, {backgroundImage: css} as ViewStyle]}>{children}</View>;
};
