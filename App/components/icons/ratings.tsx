/*
 * Draws rating stars in two styles: an outline with an optional fill, and a solid star whose
 * colour shows its state. Both can be full, half or empty, but they settle conflicting flags
 * differently. Star picks a size for the device when none is given, while PropertyStar relies on
 * its starSize prop.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';
import {Path} from 'react-native-svg';
import {glyph} from './glyph';

const STAR =
  'M11.53 2.29a.53 .53 0 0 1 .95 0l2.31 4.68a2.12 2.12 0 0 0 1.59 1.16l5.17 .76a.53 .53 0 0 1 .29 .9l-3.74 3.64a2.12 2.12 0 0 0-.61 1.88l.89 5.14a.53 .53 0 0 1-.78 .56l-4.61-2.43a2.12 2.12 0 0 0-1.98 0l-4.61 2.43a.53 .53 0 0 1-.77-.56l.88-5.14a2.12 2.12 0 0 0-.61-1.88l-3.74-3.63a.53 .53 0 0 1 .29-.91l5.17-.76a2.12 2.12 0 0 0 1.6-1.16z';
/**
 * Closing the path draws the straight edge along x 12, the middle of STAR.
 */
const LEFT_HALF =
  'M12 2a.53 .53 0 0 0-.47 .29l-2.31 4.68a2.12 2.12 0 0 1-1.6 1.16l-5.17 .76a.53 .53 0 0 0-.29 .91l3.74 3.63a2.12 2.12 0 0 1 .61 1.88l-.88 5.14a.53 .53 0 0 0 .77 .56l4.61-2.43a2.12 2.12 0 0 1 .99-.24z';

const starSize = () => {
  // Checked before the platform, so an iOS tablet gets 17 and not 10.
  if (deviceConfig.isTablet) {
    return 17;
  }
  return deviceConfig.isIOS ? 10 : 13;
};

/**
 * isFilled wins over isHalf here. The outline is drawn in each state, which keeps the empty part
 * of a half star visible.
 */
export const Star = glyph(({color = Colors.amber, isFilled, isHalf, size = starSize()}) => ({
  size,
  viewBox: '0 0 24 24',
  color,
  lines: STAR,
  shape: isFilled ? STAR : isHalf ? LEFT_HALF : undefined,
}));

/**
 * Here isHalf wins over isFilled: with both set, the star takes the empty colour and art paints
 * the left half over it.
 */
export const PropertyStar = glyph(
  ({color = Colors.amber, isDarkMode, isFilled, isHalf, starSize: size, style}) => {
    const emptyColor = isDarkMode ? Colors.grey54 : Colors.grey12;
    return {
      size,
      style,
      viewBox: '0 0 23 23',
      color: isFilled && !isHalf ? color : emptyColor,
      shape:
        'M10.98 1.22a.58 .58 0 0 1 1.04 0l2.54 5.15a2.33 2.33 0 0 0 1.76 1.28l5.68 .83a.58 .58 0 0 1 .32 .99l-4.11 4.01a2.33 2.33 0 0 0-.67 2.06l.97 5.66a.58 .58 0 0 1-.85 .61l-5.08-2.67a2.33 2.33 0 0 0-2.17 0l-5.07 2.67a.58 .58 0 0 1-.85-.61l.97-5.66a2.33 2.33 0 0 0-.67-2.06l-4.11-4.01a.58 .58 0 0 1 .32-.99l5.68-.83a2.33 2.33 0 0 0 1.76-1.28z',
      art: isHalf && (
        <Path
          d="M11.5 .9a.58 .58 0 0 0-.52 .32l-2.54 5.15a2.33 2.33 0 0 1-1.76 1.28l-5.68 .83a.58 .58 0 0 0-.32 .99l4.11 4.01a2.33 2.33 0 0 1 .67 2.06l-.97 5.66a.58 .58 0 0 0 .85 .61l5.07-2.67a2.33 2.33 0 0 1 1.09-.27z"
          fill={color}
        />
      ),
    };
  },
);
