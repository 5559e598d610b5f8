import {domElement} from 'App/platform/domElement';
import type * as Phone from 'react-native-svg';

/**
 * Omits `accessible`, which browsers don't know. Also stops the image from shrinking next to a long
 * text.
 */
export const Svg = ({accessible, onPress, style, ...props}: Phone.SvgProps) =>
  domElement('svg', {...props, style: [{flexShrink: 0}, style], onClick: onPress});

// Browsers render these elements natively, so each component is just the name of a DOM element.
export const Circle = 'circle' as unknown as typeof Phone.Circle;
export const ClipPath = 'clipPath' as unknown as typeof Phone.ClipPath;
export const Defs = 'defs' as unknown as typeof Phone.Defs;
export const G = 'g' as unknown as typeof Phone.G;
export const Line = 'line' as unknown as typeof Phone.Line;
export const LinearGradient = 'linearGradient' as unknown as typeof Phone.LinearGradient;
export const Path = 'path' as unknown as typeof Phone.Path;
export const RadialGradient = 'radialGradient' as unknown as typeof Phone.RadialGradient;
export const Rect = 'rect' as unknown as typeof Phone.Rect;
export const Stop = 'stop' as unknown as typeof Phone.Stop;
export const Text = 'text' as unknown as typeof Phone.Text;
