import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

export const useBlockTestStyles = themed(theme => ({
  page: {flex: 1, backgroundColor: theme.background},
  content: {gap: 16, padding: 16},
  title: {...Fonts.type.bold16, color: theme.text},
}));
