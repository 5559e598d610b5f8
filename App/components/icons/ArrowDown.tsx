import {Colors} from 'App/theme/Colors';
import {glyph} from './glyph';

/** Handle of a fully open bottom sheet. Only sheets use it, so `Icons` doesn't list it. */
export const ArrowDown = glyph({
  width: 40,
  height: 8,
  color: Colors.grey12,
  darkColor: Colors.grey76,
  lines: 'M4 2.25l16 3.5 16-3.5',
  lineWidth: 4,
});
