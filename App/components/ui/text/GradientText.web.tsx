import {FText} from 'App/components/ui/FText';
import {type GradientSettings, getEnds} from 'App/components/ui/Gradient';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {memo} from 'react';
import type {TextProps, TextStyle} from 'react-native';

type GradientTextProps = TextProps & {linearProps?: GradientSettings};

const GOLD = ['#D4A65D', '#FDDC94'];
const TOP_TO_MIDDLE = {start: {x: 0, y: 0}, end: {x: 0, y: 0.5}};

const toCss = ({colors = GOLD, locations, ...settings}: GradientSettings) => {
  const {start, end} = getEnds({...TOP_TO_MIDDLE, ...settings});
  const [right, down] = [end.x - start.x, end.y - start.y];
  // Of the way from corner to corner, which is what a browser's own gradient fills.
  const share = (right ** 2 + down ** 2) / (Math.abs(right) + Math.abs(down));
  const stops = colors.map((color, i) => {
    const location = locations?.[i] ?? i / Math.max(colors.length - 1, 1);
    return `${color} ${location * share * 100}%`;
  });
  return `linear-gradient(${Math.atan2(right, -down)}rad, ${stops})`;
};

/** A browser fills the text itself. */
export const GradientText = memo(({linearProps = {}, style, ...props}: GradientTextProps) => {
  const fill = {
    backgroundImage: toCss(linearProps),
    backgroundClip: 'text',
    color: 'transparent',
  } as TextStyle;
  return <FText {...props} style={[style, fill]} />;
}, isEqual);
