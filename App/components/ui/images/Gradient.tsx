import {type GradientSettings, getEnds} from 'App/helpers/colors/gradients';
import {LinearGradient} from 'expo-linear-gradient';
import type {PropsWithChildren} from 'react';

export const Gradient = ({children, ...settings}: PropsWithChildren<GradientSettings>) => {
  const {colors = [], locations, style} = settings;
  const [first, second = first, ...others] = colors;
  if (!first || !second) {
    return null;
  }
  const [from = 0, to = 1, ...further] = locations ?? [];
  return (
    <LinearGradient
      colors={[first, second, ...others]}
      locations={locations && [from, to, ...further]}
      {...getEnds(settings)}
      style={style}
    >
      {children}
    </LinearGradient>
  );
};
