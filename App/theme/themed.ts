import {StyleSheet} from 'react-native';

/** Builds a component's styles once for each colour scheme, when first drawn in it. */
export const themed = <S extends StyleSheet.NamedStyles<S>>(
  make: (isDarkMode: boolean) => S & StyleSheet.NamedStyles<S>,
) => {
  const made: {light?: S; dark?: S} = {};
  return (isDarkMode = false): S =>
    (made[isDarkMode ? 'dark' : 'light'] ??= StyleSheet.create(make(isDarkMode)));
};
