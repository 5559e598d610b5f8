import {type GradientSettings, toCssGradient} from 'App/helpers/colors/gradients';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {memo} from 'react';
import type {TextProps, TextStyle} from 'react-native';
import {FText} from './FText';

type GradientTextProps = TextProps & {linearProps?: GradientSettings};

const GOLD = ['#D4A65D', '#FDDC94'];
const TOP_TO_MIDDLE = {start: {x: 0, y: 0}, end: {x: 0, y: 0.5}};

/** A browser fills the text itself. */
export const GradientText = memo(({linearProps = {}, style, ...props}: GradientTextProps) => {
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
}, isEqual);
