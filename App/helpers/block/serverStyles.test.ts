/*
 * Checks how style names from the server are resolved against the theme, and which inputs pass
 * through untouched.
 */
import {Constants} from 'App/config/Constants';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getTransformBlockStyle, getTransformTextStyle} from './serverStyles';

test("the server's colour and font names become theme styles, with a default colour for unknown names", () => {
  // The `fontSize` of 20 is absent from the expected style, because the theme font is spread last
  // and overrides it.
  expect(getTransformTextStyle({color: 'Colors.grey38', font: 'bold16', fontSize: 20})).toEqual({
    color: Colors.grey38,
    ...Fonts.type.bold16,
  });
  expect(getTransformTextStyle({color: 'Colors.nope', font: 'nope', margin: 1})).toEqual({
    color: Colors.grey87,
    margin: 1,
  });
  expect(getTransformTextStyle(undefined)).toBe(Constants.object);
});

test("a block's background colour is converted only if it is the name of a theme colour", () => {
  const style = {backgroundColor: '#FFFFFF'};
  // `toBe` checks identity: a style with nothing to convert is returned itself, not as a copy.
  expect(getTransformBlockStyle(style)).toBe(style);
  expect(getTransformBlockStyle({backgroundColor: 'Colors.white', margin: 1})).toEqual({
    backgroundColor: Colors.white,
    margin: 1,
  });
  expect(getTransformBlockStyle(undefined)).toBeUndefined();
});
