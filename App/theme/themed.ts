import {StyleSheet} from 'react-native';
import {type Theme, useTheme} from './theme';

/**
 * Creates the hook that returns a component's styles. The styles are created once per colour
 * scheme, and all instances of the component share them. Pass `isDarkMode` to the hook to force a
 * colour scheme.
 */
export const themed = <S extends StyleSheet.NamedStyles<S>>(
  create: (theme: Theme) => S & StyleSheet.NamedStyles<S>,
) => {
  const created: {light?: S; dark?: S} = {};
  const getStyles = (theme: Theme) =>
    (created[theme.isDarkMode ? 'dark' : 'light'] ??= StyleSheet.create(create(theme)));
  return (isDarkMode?: boolean): S => getStyles(useTheme(isDarkMode));
};
