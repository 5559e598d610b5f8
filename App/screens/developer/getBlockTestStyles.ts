import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

/** Of the pages on which developers try blocks out. */
export const getBlockTestStyles = themed(isDarkMode => ({
  page: {flex: 1, backgroundColor: isDarkMode ? Colors.grey87 : Colors.white},
  content: {gap: 16, padding: 16},
  title: {...Fonts.type.bold16, color: isDarkMode ? Colors.white : Colors.grey87},
}));
