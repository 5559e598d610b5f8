import {Colors} from 'App/theme/Colors';
import {Path} from 'react-native-svg';
import {Gradient, glyph} from './glyph';

const CHEVRON_RIGHT = 'M1 1l4 4-4 4';
const ARROW_LEFT = 'M12 19l-7-7 7-7M19 12h-14';

export const ArrowTickDown = glyph({
  takes: ['color', 'width', 'height', 'style', 'onPress'],
  width: 13,
  height: 7,
  viewBox: '0 0 10 6',
  color: Colors.taviBlue,
  lines: 'M1 1l4 4 4-4',
  lineWidth: 1.5,
  testID: 'arrowTickDown',
});

export const ArrowTickRight = glyph(
  ({color = Colors.grey38, width = 6, height = 10, style, withGradient}) =>
    withGradient
      ? {
          width,
          height,
          style,
          art: (
            <Gradient
              from={[5.063, 9.709]}
              to={[-2.327, 5.644]}
              stops={[
                [0, '#4D74FF'],
                [1, '#E546FF'],
              ]}
            >
              {paint => <Path d={CHEVRON_RIGHT} stroke={paint} strokeWidth={1.5} />}
            </Gradient>
          ),
        }
      : {width, height, style, viewBox: '0 0 6 10', color, lines: CHEVRON_RIGHT, lineWidth: 1.5},
);

export const ArrowTickUp = glyph({
  takes: ['color', 'width', 'height', 'style'],
  color: Colors.grey87,
  lines: 'M7.3 14.4l4.7-4.7 4.7 4.7',
  lineWidth: 1.75,
});

export const ArrowLeft = glyph(
  ({color = Colors.grey100, size = 24, style, strokeColor, withShadow}) =>
    withShadow
      ? {
          height: 20,
          style,
          color,
          viewBox: '0 2 24 20',
          lines: ARROW_LEFT,
          rims: [
            {color: 'black', width: 1.2, opacity: 0.12},
            {color: 'black', width: 0.6},
          ],
        }
      : {
          size,
          style,
          viewBox: '0 0 24 24',
          color,
          lines: ARROW_LEFT,
          rims: [
            {
              color: strokeColor ?? (color === Colors.white ? Colors.grey87 : Colors.white),
              width: 1,
            },
          ],
          testID: 'headerBack',
        },
);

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
