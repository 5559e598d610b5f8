import {Colors} from 'App/theme/Colors';
import {glyph} from './glyph';

export const ArrowTickUp = glyph({
  takes: ['color', 'width', 'height', 'style'],
  color: Colors.grey87,
  lines: 'M7.3 14.4l4.7-4.7 4.7 4.7',
  lineWidth: 1.75,
});

export const Arrow = glyph({
  takes: ['color', 'style'],
  color: Colors.grey87,
  lines: 'M6 9l6 6 6-6',
});

export const ArrowUp = glyph({
  width: 40,
  height: 8,
  color: Colors.grey12,
  darkColor: Colors.grey76,
  lines: 'M4 5.75l16-3.5 16 3.5',
  lineWidth: 4,
});
