/*
 * Paints the gradient as a CSS background clipped to the letters, so the text needs no measuring
 * and no SVG copy.
 */
import {type GradientSettings, toCssGradient} from 'App/helpers/colors/gradients';
import type {TextProps, TextStyle} from 'react-native';
import {FText} from './FText';

type GradientTextProps = TextProps & {linearProps?: GradientSettings};

const GOLD = ['#D4A65D', '#FDDC94'];
const TOP_TO_MIDDLE = {start: {x: 0, y: 0}, end: {x: 0, y: 0.5}};

/** Gold by default. */
export const GradientText = ({linearProps = {}, style, ...props}: GradientTextProps) => {
  // The transparent colour lets the background show through. These styles must come after `style`,
  // or a caller's `color` could cover the gradient.
  const fill = {
    backgroundImage: toCssGradient({
      ...TOP_TO_MIDDLE,
      ...linearProps,
      colors: linearProps.colors ?? GOLD,
    }),
    backgroundClip: 'text',
    color: 'transparent',
  } as TextStyle;
  return <FText {...props} style={[style, fill]} />;
};
