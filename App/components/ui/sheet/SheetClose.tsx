import {CloseIcon} from 'App/components/icons';
import {useTheme} from 'App/theme/theme';

export const SheetClose = () => {
  const theme = useTheme();
  return <CloseIcon color={theme.textStrong} />;
};
