import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

/** Styles of the pages on which developers test blocks. */
export const useBlockTestStyles = themed(theme => ({
  page: {flex: 1, backgroundColor: theme.background},
  content: {gap: 16, padding: 16},
  title: {...Fonts.type.bold16, color: theme.text},
}));
