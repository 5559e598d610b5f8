import {Constants} from 'App/config/Constants';
import {lookUp} from 'App/helpers/collections';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type {ColorValue, TextStyle, ViewStyle} from 'react-native';

/**
 * Text style in the server's format. `color` can be the name of a theme colour, such as
 * "Colors.grey87". `font` is the name of a text style of the theme.
 */
export type ServerTextStyle = TextStyle & {font?: string};

const isThemeColor = (color?: ColorValue): color is string =>
  typeof color === 'string' && color.startsWith('Colors');

const getThemeColor = (color: string): string => {
  const token = color.split('.')[1] ?? '';
  return lookUp(Colors, token) ?? Colors.grey87;
};

const getThemeFont = (font = ''): TextStyle | undefined => lookUp(Fonts.type, font);

/**
 * Converts a text style from the server: replaces the names of colours and fonts with their values.
 */
export const getTransformTextStyle = (textStyle?: ServerTextStyle | null): TextStyle => {
  if (!textStyle) {
    return Constants.object;
  }
  const {font, ...style} = textStyle;
  return {
    ...style,
    ...(isThemeColor(style.color) && {color: getThemeColor(style.color)}),
    ...getThemeFont(font),
  };
};

/** Replaces the name of a background colour, such as "Colors.grey87", with its value. */
export const getTransformBlockStyle = <Style extends ViewStyle>(
  style?: Style | null,
): Style | undefined => {
  if (!style) {
    return undefined;
  }
  const {backgroundColor} = style;
  return isThemeColor(backgroundColor)
    ? {...style, backgroundColor: getThemeColor(backgroundColor)}
    : style;
};
