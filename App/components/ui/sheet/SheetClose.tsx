import {CloseIcon} from 'App/components/icons';
import {useTheme} from 'App/theme/theme';

/** The cross in a sheet's header. */
export const SheetClose = () => {
  const theme = useTheme();
  return <CloseIcon color={theme.textStrong} />;
};
