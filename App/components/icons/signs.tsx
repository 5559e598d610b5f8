import {Circle, G, Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {getTheme} from 'App/theme/theme';
import {glyph} from './glyph';

export const Plus24 = glyph({
  takes: ['color', 'style'],
  size: 20,
  color: Colors.white,
  lines: 'M10 1v18M1 10h18',
  testID: 'plus24',
});

export const PlusInCircle = glyph({
  size: 16,
  color: Colors.taviBlue,
  lines: 'M1.33 8a6.67 6.67 0 1 0 13.34 0 6.67 6.67 0 1 0-13.34 0zM5.33 8h5.34M8 5.33v5.34',
  lineWidth: 1.5,
});

export const MinusInCircle = glyph({
  size: 16,
  color: Colors.red,
  lines: 'M1.33 8a6.67 6.67 0 1 0 13.34 0 6.67 6.67 0 1 0-13.34 0zM5.33 8h5.34',
  lineWidth: 1.5,
});

export const Checkmark = glyph(({color = Colors.white, width = 24, height = 24, style}) => ({
  width,
  height,
  style,
  viewBox: '0 0 24 24',
  color,
  lines: 'M20 6l-11 11-5-5',
  testID: 'checkMark',
}));

export const CheckmarkStroked = glyph({
  takes: ['width', 'height', 'style'],
  size: 16,
  color: '#fff',
  lines: 'M13.33 4l-7.33 7.33-3.33-3.33',
  rims: [{color: Colors.black38, width: 1}],
  testID: 'checkMark',
});

export const CheckmarkRound = glyph(({color, isDarkMode}) => ({
  size: 14,
  color: color || Colors.taviBlue,
  shape: 'M0 7a7 7 0 1 0 14 0 7 7 0 1 0-14 0z',
  art: (
    <Path d="M4 7.25l2.1 2.1L10 5.25" stroke={getTheme(isDarkMode).background} strokeWidth={2} />
  ),
}));

export const LinkCheck = glyph({
  color: Colors.teal,
  shape: 'M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0z',
  art: <Path d="M7.5 12.25l3 3 6-6.25" stroke={Colors.white} strokeWidth={2} />,
});

export const Dot = glyph({
  takes: ['style'],
  size: 12,
  viewBox: '0 0 9 9',
  color: Colors.teal,
  shape: 'M0 4.5a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0z',
  testID: 'activeNotification',
});

export const Alert = glyph({
  takes: ['color', 'size', 'style'],
  size: 16,
  viewBox: '0 0 16 16',
  color: Colors.white,
  lines: 'M1.33 8a6.67 6.67 0 1 0 13.34 0 6.67 6.67 0 1 0-13.34 0zM8 5.33l0 2.67M8 10.67l.01 0',
  lineWidth: 1.5,
});

export const Screamer = glyph({
  takes: ['color', 'size', 'style'],
  size: 22,
  viewBox: '0 0 24 24',
  color: Colors.white,
  lines: 'M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM12 8l0 4M12 16l.01 0',
});

export const PodeliInfo = glyph({
  takes: ['color'],
  size: 8,
  viewBox: '0 0 8 8',
  color: Colors.grey100,
  lines: 'M4 3.5V7M4 1.1h.01',
  lineWidth: 1.4,
});

export const Question = glyph(({color = Colors.grey24, size = 14, style}) => ({
  size,
  style,
  viewBox: `0 0 ${size} ${size}`,
  art: (
    <>
      <Circle cx={size / 2} cy={size / 2} r={size / 2} fill={color} />
      <G transform={`scale(${size / 14})`}>
        <Path
          d="M5.1 5.4a1.95 1.95 0 1 1 2.9 1.7c-.65.35-1 .7-1 1.3M7 10.6h.01"
          stroke="white"
          strokeWidth={1.4}
        />
      </G>
    </>
  ),
  testID: 'questionIcon',
}));

export const QuestionCounter = glyph({
  takes: ['color'],
  color: Colors.grey87,
  darkColor: Colors.white,
  lines: 'M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM9 9.5a3 2.5 0 0 1 6 0c0 2-2 2-3 3.5M12 17h.01',
});

export const NotificationCounter = glyph({
  takes: ['color'],
  color: Colors.grey38,
  lines:
    'M10.27 21a2 2 0 0 0 3.46 0M3.26 15.33a1 1 0 0 0 .74 1.67h16a1 1 0 0 0 .74-1.67c-1.33-1.37-2.74-2.83-2.74-7.33a6 6 0 0 0-12 0c0 4.5-1.41 5.96-2.74 7.33',
});

export const ClockIcon = glyph({
  takes: ['color', 'size', 'style'],
  size: 16,
  viewBox: '0 0 16 16',
  color: Colors.grey38,
  lines: 'M1.33 8a6.67 6.67 0 1 0 13.34 0 6.67 6.67 0 1 0-13.34 0zM8 4v4l2.67 1.33',
  lineWidth: 1.5,
});

export const Lock = glyph({
  takes: ['size', 'style'],
  viewBox: '0 0 24 24',
  color: Colors.grey87,
  darkColor: Colors.white,
  lines:
    'M11 16a1 1 0 1 0 2 0 1 1 0 1 0-2 0zM5 10h14a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2zM7 10v-3a5 5 0 0 1 10 0v3',
});

export const LockUp = glyph(({color, isDarkMode, roundIcon}) =>
  roundIcon
    ? {
        size: 48,
        color: getTheme(isDarkMode).iconBackground,
        shape: 'M0 24a24 24 0 1 0 48 0 24 24 0 1 0-48 0z',
        art: (
          <Path
            d="M17 23h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2zM19 23v-4a5 5 0 0 1 10 0v4"
            stroke={isDarkMode ? Colors.grey54 : Colors.grey24}
            strokeWidth={2}
          />
        ),
      }
    : {
        size: 16,
        color,
        lines:
          'M3.33 7.33h9.34a1.33 1.33 0 0 1 1.33 1.34v4.66a1.33 1.33 0 0 1-1.33 1.34h-9.34a1.33 1.33 0 0 1-1.33-1.34v-4.66a1.33 1.33 0 0 1 1.33-1.34zM4.67 7.33v-2.66a3.33 3.33 0 0 1 6.66 0v2.66',
        lineWidth: 1.5,
        testID: 'lockUp',
      },
);

export const EyeClosed = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.grey24,
  lines:
    'M15 18l-.72-3.25M2 8a10.64 10.64 0 0 0 20 0M20 15l-1.73-2.05M4 15l1.73-2.05M9 18l.72-3.25',
  testID: 'eyeClosed',
});

export const EyeOpened = glyph({
  takes: ['color', 'style'],
  viewBox: '0 0 24 24',
  color: Colors.grey24,
  lines:
    'M2.06 12.35a1 1 0 0 1 0-.7 10.75 10.75 0 0 1 19.88 0 1 1 0 0 1 0 .7 10.75 10.75 0 0 1-19.88 0M9 12a3 3 0 1 0 6 0 3 3 0 1 0-6 0z',
  testID: 'eyeOpened',
});

export const Eye = glyph({
  takes: ['color', 'style'],
  size: 16,
  viewBox: '0 0 16 16',
  color: Colors.grey38,
  shape:
    'M8 3C4.4 3 1.8 5.5.8 7.6a1 1 0 0 0 0 .8C1.8 10.5 4.4 13 8 13s6.2-2.5 7.2-4.6a1 1 0 0 0 0-.8C14.2 5.5 11.6 3 8 3zM8 4.75a3.25 3.25 0 1 1 0 6.5 3.25 3.25 0 0 1 0-6.5zM8 6.1a1.9 1.9 0 1 0 0 3.8 1.9 1.9 0 0 0 0-3.8z',
  testID: 'eye',
});

export const MyLocationIcon = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M10.03 15.76a3 3 0 0 0-1.8-1.8l-5.71-2.08a1 1 0 0 1 .1-1.8l17-7a1 1 0 0 1 1.3 1.3l-7 17a1 1 0 0 1-1.86-.04z',
});

export const CityAndCurrency = glyph({
  takes: ['color'],
  color: Colors.grey38,
  lines:
    'M9.67 4.14a2.34 2.34 0 0 1 4.66 0 2.34 2.34 0 0 0 3.32 1.91 2.34 2.34 0 0 1 2.33 4.03 2.34 2.34 0 0 0 0 3.83 2.34 2.34 0 0 1-2.33 4.04 2.34 2.34 0 0 0-3.32 1.91 2.34 2.34 0 0 1-4.66 0 2.34 2.34 0 0 0-3.32-1.91 2.34 2.34 0 0 1-2.33-4.04 2.34 2.34 0 0 0 0-3.83 2.34 2.34 0 0 1 2.33-4.03 2.34 2.34 0 0 0 3.32-1.91M9 12a3 3 0 1 0 6 0 3 3 0 1 0-6 0z',
});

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
