import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

/** Rows that belong together. */
export const MenuCard = ({children}: PropsWithChildren) => (
  <View style={getStyles(useIsDarkMode()).card}>{children}</View>
);

const getStyles = themed(isDarkMode => ({
  card: {
    gap: 16,
    padding: 16,
    borderRadius: 12,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
}));
