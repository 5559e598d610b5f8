/*
 * Fills text with a gradient through CSS: the gradient is the background, clipped to the letters,
 * whose own colour is transparent.
 */
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {memo} from 'react';
import type {TextProps, TextStyle} from 'react-native';
import {FText} from './FText';
import type {GradientSettings} from './Gradient';

type GradientTextProps = TextProps & {linearProps?: GradientSettings};

const GOLD = ['#D4A65D', '#FDDC94'];

/** A browser fills the text itself. */
export const GradientText = memo(({linearProps, style, ...props}: GradientTextProps) => {
  // The defaults run down: atan2(0, -0.5) is 180 degrees, CSS's "to bottom".
  const {colors = GOLD, start = {x: 0, y: 0}, end = {x: 0, y: 0.5}} = linearProps ?? {};
  // From the top clockwise.
  const angle = (Math.atan2(end.x - start.x, start.y - end.y) * 180) / Math.PI;
  const fill = {
    backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})`,
    backgroundClip: 'text',
    color: 'transparent',
  } as TextStyle;
  // Last, so that its transparent colour wins over one in `style`.
  return <FText {...props} style={[style, fill]} />;
}, isEqual);
