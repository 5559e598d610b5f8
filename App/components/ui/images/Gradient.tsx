import {type GradientSettings, getEnds} from 'App/helpers/colors/gradients';
import {LinearGradient} from 'expo-linear-gradient';
import type {PropsWithChildren} from 'react';

/** Native gradient. With a single colour, fills the whole area with it. */
export const Gradient = ({children, ...settings}: PropsWithChildren<GradientSettings>) => {
  const {colors = [], locations, style} = settings;
  const [first, second = first, ...others] = colors;
  if (!first || !second) {
    return null;
  }
  // The package's types require at least two colours and locations.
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
