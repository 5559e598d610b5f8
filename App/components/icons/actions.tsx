import {deviceConfig} from 'App/config/deviceConfig';
import {Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {getTheme} from 'App/theme/theme';
import {glyph, MENU_GREY} from './glyph';

const UNDO = 'M9 14l-5-5 5-5M4 9h10.5a5.5 5.5 0 0 1 5.5 5.5 5.5 5.5 0 0 1-5.5 5.5h-3.5';

// Default colour of the three dots, like in the menus of iOS and Android.
const MENU_COLOR = deviceConfig.isIOS ? Colors.taviBlue : Colors.grey38;

export const More = glyph(({color = MENU_COLOR, height = 24, isStroked, isVertical, style}) => {
  if (isVertical) {
    return {
      style,
      viewBox: '0 0 24 24',
      color,
      shape:
        'M10 5a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM10 12a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM10 19a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
      testID: 'itemMore',
    };
  }
  if (isStroked) {
    return {
      width: 20,
      height: 8,
      viewBox: '0 0 20 8',
      color: Colors.grey87,
      shape:
        'M1 4a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM8 4a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM15 4a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
      rims: [{color: Colors.grey4, width: 0.75}],
      testID: 'itemMore',
    };
  }
  return {
    height,
    style,
    color,
    shape:
      'M3 12a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM10 12a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM17 12a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
    testID: 'itemMore',
  };
});

export const Trash = glyph(({color = Colors.grey100, hasStroke, style}) => ({
  style,
  viewBox: '0 0 24 24',
  color,
  lines:
    'M10 11v6M14 11v6M19 6v14a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-14M3 6h18M8 6v-2a2 2 0 0 1 2-2h4a2 2 0 0 1 2 2v2',
  rims: hasStroke ? [{color: '#F5F5F5', width: 1}] : [],
  testID: 'trashIcon',
}));

export const Pencil = glyph({
  takes: ['color'],
  color: Colors.grey100,
  lines:
    'M21.17 6.81a1 1 0 0 0-3.98-3.98l-13.35 13.34a2 2 0 0 0-.5 .83l-1.32 4.36a.5 .5 0 0 0 .62 .62l4.36-1.32a2 2 0 0 0 .83-.5zM15 5l4 4',
});

export const Copy = glyph(({color, isBig, isDarkMode, size = 16}) => {
  const shared = {
    color: color || getTheme(isDarkMode).background,
    testID: 'copyIcon',
  };
  return isBig
    ? {
        ...shared,
        lines:
          'M10 8h10a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-10a2 2 0 0 1 2-2zM4 16c-1.1 0-2-.9-2-2v-10c0-1.1 .9-2 2-2h10c1.1 0 2 .9 2 2',
      }
    : {
        ...shared,
        size,
        viewBox: '0 0 16 16',
        lines:
          'M6.67 5.33h6.66a1.33 1.33 0 0 1 1.34 1.34v6.66a1.33 1.33 0 0 1-1.34 1.34h-6.66a1.33 1.33 0 0 1-1.34-1.34v-6.66a1.33 1.33 0 0 1 1.34-1.34zM2.67 10.67c-.73 0-1.33-.6-1.34-1.34v-6.66c0-.73 .6-1.33 1.34-1.34h6.66c.73 0 1.33 .6 1.34 1.34',
        lineWidth: 1.5,
      };
});

export const DoubleCopy = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M15 2h-4a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2v-7M16.71 2.71a2.4 2.4 0 0 0-1.71-.71v5a1 1 0 0 0 1 1h5a2.4 2.4 0 0 0-.71-1.71zM5 7a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h8a2 2 0 0 0 1.73-1',
});

export const Transfer = glyph({
  takes: ['color', 'style'],
  color: Colors.grey87,
  lines:
    'M4 3h5a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1zM15 14h5a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1h-5a1 1 0 0 1-1-1v-5a1 1 0 0 1 1-1zM14 4h2a3 3 0 0 1 3 3v3M16.5 7.5L19 10l2.5-2.5M10 20H8a3 3 0 0 1-3-3v-3M7.5 16.5L5 14l-2.5 2.5',
});

export const Download = glyph({
  takes: ['color', 'style'],
  color: Colors.grey100,
  lines: 'M12 17v-14M6 11l6 6 6-6M19 21h-14',
});

export const Upload = glyph({
  height: 25,
  color: Colors.grey87,
  darkColor: Colors.white,
  lines: 'M18 9.5l-6-6-6 6M12 3.5v14M5 21.5h14',
  testID: 'upload',
});

export const UploadF = glyph({
  width: 21,
  height: 20,
  viewBox: '0 0 21 20',
  color: Colors.taviBlue,
  lines:
    'M5 9V3a2 2 0 0 1 2-2h6.2a2 2 0 0 1 1.4.6l3.8 3.8a2 2 0 0 1 .6 1.4V17a2 2 0 0 1-2 2h-6M13 1v4.5a1 1 0 0 0 1 1h4.5M5 12.5v6M2 15.5h6',
});

export const UploadLoader = glyph({
  takes: ['style'],
  size: 56,
  viewBox: '0 0 56 56',
  color: Colors.taviBlue,
  lines: 'M28 1a27 27 0 1 1-26.93 28.88',
});

export const ArrowCancel = glyph({takes: ['color'], lines: UNDO});

export const ClaimCounter = glyph({takes: ['color'], color: MENU_GREY, lines: UNDO});

export const Repeat = glyph({
  takes: ['color', 'width', 'height'],
  width: 58,
  height: 50,
  viewBox: '0 0 58 50',
  color: Colors.white,
  lines:
    'M11 25a18 18 0 0 1 18-18 19.5 19.5 0 0 1 13.48 5.48l4.52 4.52M47 7v10h-10M47 25a18 18 0 0 1-18 18 19.5 19.5 0 0 1-13.48-5.48l-4.52-4.52M21 33h-10v10',
  lineWidth: 3.5,
});

export const Exit = glyph({
  takes: ['color', 'size', 'style'],
  viewBox: '0 0 24 24',
  color: Colors.grey100,
  lines: 'M10 17l5-5-5-5M15 12h-12M15 3h4a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-4',
});

export const Clip = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M16 6l-8.41 8.59a2 2 0 0 0 2.83 2.82l8.41-8.58a4 4 0 1 0-5.66-5.66l-8.38 8.55a6 6 0 1 0 8.49 8.49l8.38-8.55',
});

export const Barcode = glyph({
  width: 25,
  color: Colors.white,
  lines:
    'M3.5 7v-2a2 2 0 0 1 2-2h2M17.5 3h2a2 2 0 0 1 2 2v2M21.5 17v2a2 2 0 0 1-2 2h-2M7.5 21h-2a2 2 0 0 1-2-2v-2M7.75 8v8M11 8v8M14.25 8v8M17.5 8v8',
});

export const Glass = glyph({
  takes: ['color'],
  color: Colors.grey87,
  darkColor: Colors.white,
  lines:
    'M10 10h4M19 7v-3a1 1 0 0 0-1-1h-2a1 1 0 0 0-1 1v3M20 21a2 2 0 0 0 2-2v-3.85c0-1.39-2-2.96-2-4.83v-2.32a1 1 0 0 0-1-1h-4a1 1 0 0 0-1 1v11a2 2 0 0 0 2 2zM22 16h-20M4 21a2 2 0 0 1-2-2v-3.85c0-1.39 2-2.96 2-4.83v-2.32a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v11a2 2 0 0 1-2 2zM9 7v-3a1 1 0 0 0-1-1h-2a1 1 0 0 0-1 1v3',
});

export const ColorTheme = glyph(({color = Colors.grey38, customColorScheme}) => {
  if (customColorScheme === 'light') {
    return {
      color,
      lines:
        'M8 12a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM12 2v2M12 20v2M4.93 4.93l1.41 1.41M17.66 17.66l1.41 1.41M2 12h2M20 12h2M6.34 17.66l-1.41 1.41M19.07 4.93l-1.41 1.41',
    };
  }
  if (customColorScheme === 'dark') {
    return {
      color,
      lines:
        'M20.98 12.49a9 9 0 1 1-9.47-9.48c.4-.02 .62 .46 .4 .81a6 6 0 0 0 8.27 8.27c.34-.21 .82 0 .8 .4',
    };
  }
  return {
    color,
    lines: 'M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0z',
    art: <Path d="M12 2c4.5 6-4.5 14 0 20a10 10 0 0 0 0-20z" fill={color} />,
  };
});
