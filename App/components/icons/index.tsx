import {deviceConfig} from 'App/config/deviceConfig';
import {Circle, Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {getTheme} from 'App/theme/theme';
import {Gradient, glyph} from './glyph';

export type {IconComponent, IconProps} from './glyph';

// Icons of the first screen, the bars and most other screens. This file loads at startup, so all
// other icons are in separate files by subject.

export const Home = glyph(({tintColor = Colors.grey100}) => ({
  viewBox: '0 0 24 24',
  color: tintColor,
  lines:
    'M15 21v-8a1 1 0 0 0-1-1h-4a1 1 0 0 0-1 1v8M3 10a2 2 0 0 1 .71-1.53l7-6a2 2 0 0 1 2.58 0l7 6a2 2 0 0 1 .71 1.53v9a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2z',
}));

export const CatalogSearch = glyph(({tintColor = Colors.grey100}) => ({
  viewBox: '0 0 24 24',
  color: tintColor,
  lines:
    'M3 4.5h18M3 9.5h6M3 14.5h5M3 19.5h8M11.5 13.5a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM19.2 16.7L22 19.5',
}));

const BAG =
  'M6 8h12a1.5 1.5 0 0 1 1.5 1.37l.87 10.45A2 2 0 0 1 18.4 22H5.6a2 2 0 0 1-1.99-2.18L4.5 9.37A1.5 1.5 0 0 1 6 8zM8 11.5V6a4 4 0 0 1 8 0v5.5';

export const Cart = glyph(({border, color = Colors.grey100, size = 24, style}) => ({
  size,
  style,
  viewBox: '-1 -0.5 26 25',
  color,
  lines: BAG,
  rims: border ? [{color: Colors.white, opacity: 0.64, width: 0.8}] : [],
  testID: 'cartIcon',
}));

const HEART =
  'M2 9.5a5.5 5.5 0 0 1 9.59-3.68 .56 .56 0 0 0 .82 0 5.49 5.49 0 0 1 9.59 3.68c0 2.29-1.5 4-3 5.5l-5.49 5.31a2 2 0 0 1-3 .02l-5.51-5.33c-1.5-1.5-3-3.2-3-5.5';

const wishTestID = (inWish?: boolean) => (inWish ? 'checkedWishButton' : 'uncheckedWishButton');

export const Wish = glyph(
  ({
    activeColor = Colors.darkRed,
    inactiveColor = Colors.grey100,
    inWish,
    isDarkMode,
    isItemView,
    size = 22,
    strokeWidth = 1.6,
    style,
  }) => {
    const shared = {
      size,
      style,
      viewBox: '0 0 24 24',
      testID: isItemView ? undefined : wishTestID(inWish),
    };
    if (inWish) {
      return {
        ...shared,
        color: activeColor,
        lines: HEART,
        shape: HEART,
        rims: [{color: Colors.grey4, width: 0.8}],
      };
    }
    const rimWidth = isItemView ? 0 : Number(strokeWidth) / 2;
    return {
      ...shared,
      color: isDarkMode ? 'white' : inactiveColor,
      lines: HEART,
      rims: rimWidth ? [{color: '#fff', opacity: 0.64, width: rimWidth}] : [],
    };
  },
);

export const PERSON = 'M7 8a5 5 0 1 0 10 0 5 5 0 1 0-10 0zM20 21a8 8 0 0 0-16 0';

export const Person = glyph({
  takes: ['color', 'size', 'style'],
  viewBox: '0 0 24 24',
  color: Colors.grey100,
  darkColor: Colors.white,
  lines: PERSON,
});

export const Briefcase = glyph({
  takes: ['color', 'size'],
  size: 16,
  viewBox: '0 0 16 16',
  color: Colors.grey87,
  lines:
    'M2.75 4.25h10.5a1.5 1.5 0 0 1 1.5 1.5v6.5a1.5 1.5 0 0 1-1.5 1.5h-10.5a1.5 1.5 0 0 1-1.5-1.5v-6.5a1.5 1.5 0 0 1 1.5-1.5zM5 4V3a1.5 1.5 0 0 1 1.5-1.5h3A1.5 1.5 0 0 1 11 3v1M1.5 8.5h13',
  lineWidth: 1.5,
});

const ARROW_LEFT = 'M12 19l-7-7 7-7M19 12h-14';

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

const CHEVRON_RIGHT = 'M1 1l4 4-4 4';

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

export const Search = glyph({
  takes: ['color', 'width', 'height', 'style'],
  width: 18,
  height: 19,
  viewBox: '0 0 18 19',
  color: Colors.taviBlue,
  lines: 'M1 8a7 7 0 1 0 14 0 7 7 0 1 0-14 0zM17 18l-4-4.25',
  testID: 'searchIcon',
});

export const Camera = glyph({
  takes: ['color'],
  width: 22,
  height: 20,
  viewBox: '0 0 22 20',
  color: Colors.grey38,
  lines:
    'M13 2a2 2 0 0 1 1.76 1.05l.48 .9a2 2 0 0 0 1.76 1.05h2a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2h2a2 2 0 0 0 1.76-1.05l.49-.9a2 2 0 0 1 1.75-1.05zM8 11a3 3 0 1 0 6 0 3 3 0 1 0-6 0z',
});

export const Cancel = glyph({
  takes: ['color', 'size', 'style'],
  size: 20,
  viewBox: '0 0 20 20',
  color: Colors.black24,
  shape:
    'M1 10a9 9 0 1 0 18 0 9 9 0 1 0-18 0zM11.2 10L13.43 7.77A.85 .85 0 0 0 12.23 6.57L10 8.8L7.77 6.57A.85 .85 0 0 0 6.57 7.77L8.8 10L6.57 12.23A.85 .85 0 0 0 7.77 13.43L10 11.2L12.23 13.43A.85 .85 0 0 0 13.43 12.23z',
  testID: 'clearField',
});

const CROSS = 'M18 6l-12 12M6 6l12 12';

export const CloseIcon = glyph(({color = Colors.taviBlue, size = 24, style, withStroke}) =>
  withStroke
    ? {
        size,
        color: Colors.grey87,
        lines: CROSS,
        lineWidth: 3,
        rims: [{color: Colors.grey4, width: 1}],
      }
    : {size, style, viewBox: '0 0 24 24', color, lines: CROSS, testID: 'closeIcon'},
);

export const Cross = glyph({
  takes: ['color', 'size', 'style'],
  viewBox: '0 0 16 16',
  color: Colors.white,
  lines: 'M12.5 3.5l-9 9M3.5 3.5l9 9',
  lineWidth: 1.5,
  testID: 'cross',
});

const SHARE = 'M12 2v13M16 6l-4-4-4 4M4 12v8a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-8';

export const Share = glyph(({color, isDarkMode, isItemView, strokeColor}) =>
  isItemView
    ? {
        viewBox: '0 0 24 24',
        color,
        lines: SHARE,
        rims: strokeColor ? [{color: strokeColor, width: 0.8}] : [],
        testID: 'shareIcon',
      }
    : {
        width: 18,
        height: 22,
        color: color ?? getTheme(isDarkMode).textStrong,
        lines: 'M9 1v13M13 5l-4-4-4 4M1 11v8a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-8',
      },
);

export const LocationIcon = glyph({
  takes: ['color', 'size', 'style'],
  size: 16,
  color: Colors.white,
  lines:
    'M13.33 6.67c0 3.33-3.69 6.8-4.93 7.86a.67 .67 0 0 1-.8 0c-1.24-1.07-4.93-4.54-4.93-7.86a5.33 5.33 0 0 1 10.66 0M6 6.67a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
  lineWidth: 1.5,
  testID: 'locationIcon',
});

const INFO = 'M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM12 16v-4M12 8h.01';

export const InfoCircle = glyph(({color, size = 22, style, isDarkMode, isSmall, withShadow}) => {
  if (withShadow) {
    return {
      size: 26,
      viewBox: '-1 -1 26 26',
      color: color ?? 'black',
      lines: INFO,
      rims: [{color: Colors.grey100, width: 1.2, opacity: 0.12}],
    };
  }
  const shared = {
    style,
    color: color ?? (isDarkMode ? Colors.grey38 : Colors.grey87),
    testID: 'infoCircleIcon',
  };
  return isSmall
    ? {
        ...shared,
        size: 16,
        viewBox: '0 0 16 16',
        lines: 'M1.33 8a6.67 6.67 0 1 0 13.34 0 6.67 6.67 0 1 0-13.34 0zM8 10.67v-2.67M8 5.33h.01',
        lineWidth: 1.5,
      }
    : {...shared, size, viewBox: '1 1 22 22', lines: INFO};
});

export const Plus = glyph({
  takes: ['color', 'size', 'style'],
  viewBox: '0 0 12 12',
  color: Colors.white,
  lines: 'M6 1.25v9.5M1.25 6h9.5',
  lineWidth: 1.5,
  testID: 'plus',
});

export const Minus = glyph({
  takes: ['color', 'size', 'style'],
  size: 12,
  viewBox: '0 0 12 12',
  color: Colors.grey87,
  lines: 'M1.25 6h9.5',
  lineWidth: 1.5,
});

export const ItemCheckmark = glyph({
  takes: ['color'],
  width: 8,
  height: 6,
  viewBox: '0 0 8 6',
  color: Colors.white,
  lines: 'M1 3l2 2 4-4',
  lineWidth: 1.5,
});

export const WishItem = glyph(
  ({
    activeColor = Colors.darkRed,
    color,
    inactiveColor = Colors.grey100,
    inWish,
    isItemView,
    size = 24,
    strokeColor,
    style,
  }) => {
    const shared = {size, testID: wishTestID(inWish)};
    if (inWish) {
      return {
        ...shared,
        style,
        viewBox: '0.5 0.5 23 23',
        color: activeColor,
        lines: HEART,
        shape: HEART,
      };
    }
    if (isItemView) {
      return {
        ...shared,
        viewBox: '1 2 22 21',
        color,
        lines: HEART,
        rims: strokeColor ? [{color: strokeColor, width: 0.5}] : [],
      };
    }
    return {
      ...shared,
      viewBox: '0 0 24 24',
      color: color ?? inactiveColor,
      lines: HEART,
      // Outline only the default colour, because the icon may be on a photo. A custom colour
      // already fits its background.
      rims: color ? [] : [{color: strokeColor ?? Colors.grey4, width: 0.8}],
    };
  },
);

export const ComparisonListCounter = glyph(({color, isChecked, isDarkMode, withBorder}) => {
  const standardColor = getTheme(isDarkMode && !withBorder).text;
  const shared = {
    color: color ?? (isChecked ? '#D50000' : standardColor),
    testID: isChecked ? 'compareDoneIcon' : 'compareAddIcon',
  };
  return withBorder
    ? {
        ...shared,
        lines: 'M5 20v-6M12 20V4M19 20V9',
        lineWidth: 3,
        rims: [{color: '#F5F5F5', width: 0.75}],
      }
    : {...shared, height: 25, lines: 'M5 20.5v-6M12 20.5v-16M19 20.5v-11'};
});

export const Mature = glyph({
  takes: ['color', 'size'],
  size: 64,
  viewBox: '0 0 64 64',
  color: Colors.grey24,
  lines:
    'M54.7 26A26 26 0 1 1 38 9.3M52 6v12M46 12h12M18 27.5l6-4.5v22M31.5 28a5.5 5 0 1 0 11 0 5.5 5 0 1 0-11 0zM30.5 39a6.5 6 0 1 0 13 0 6.5 6 0 1 0-13 0z',
  lineWidth: 3.5,
});

const STAR =
  'M11.53 2.29a.53 .53 0 0 1 .95 0l2.31 4.68a2.12 2.12 0 0 0 1.59 1.16l5.17 .76a.53 .53 0 0 1 .29 .9l-3.74 3.64a2.12 2.12 0 0 0-.61 1.88l.89 5.14a.53 .53 0 0 1-.78 .56l-4.61-2.43a2.12 2.12 0 0 0-1.98 0l-4.61 2.43a.53 .53 0 0 1-.77-.56l.88-5.14a2.12 2.12 0 0 0-.61-1.88l-3.74-3.63a.53 .53 0 0 1 .29-.91l5.17-.76a2.12 2.12 0 0 0 1.6-1.16z';
const LEFT_HALF =
  'M12 2a.53 .53 0 0 0-.47 .29l-2.31 4.68a2.12 2.12 0 0 1-1.6 1.16l-5.17 .76a.53 .53 0 0 0-.29 .91l3.74 3.63a2.12 2.12 0 0 1 .61 1.88l-.88 5.14a.53 .53 0 0 0 .77 .56l4.61-2.43a2.12 2.12 0 0 1 .99-.24z';

const starSize = () => {
  if (deviceConfig.isTablet) {
    return 17;
  }
  return deviceConfig.isIOS ? 10 : 13;
};

export const Star = glyph(({color = Colors.amber, isFilled, isHalf, size = starSize()}) => ({
  size,
  viewBox: '0 0 24 24',
  color,
  lines: STAR,
  shape: isFilled ? STAR : isHalf ? LEFT_HALF : undefined,
}));

export const Button3d = glyph({
  size: 56,
  art: (
    <>
      <Circle cx={28} cy={28} r={28} fill="#212121" fillOpacity={0.7} />
      <Path
        d="M18 19.5c1-1.2 2.2-1.8 3.7-1.8 2.3 0 3.8 1.2 3.8 3s-1.5 3-3.8 3c2.5 0 4.2 1.2 4.2 3.3S24.2 30.3 21.7 30.3c-1.7 0-3.1-.7-4.1-2M30.5 17.7h3.3a6.3 6.3 0 0 1 0 12.6h-3.3zM13 34.5c3 3.3 8.5 5.5 15 5.5s12-2.2 15-5.5M39 33.5l4.3.7-.3 4.3"
        stroke="#fff"
        strokeWidth={2.5}
      />
    </>
  ),
});

/** Symbol after a number of bonus points, like a currency sign. */
export const Tavi = glyph({
  takes: ['color', 'size'],
  size: 20,
  viewBox: '0 0 20 20',
  color: Colors.gold,
  shape: 'M1 10a9 9 0 1 0 18 0 9 9 0 1 0-18 0zM4.8 5.75h10.4l-1.9 2.75h-2v5.3l-2.6 1.7V8.5h-2z',
});
