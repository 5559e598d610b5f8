import {CloseIcon} from 'App/components/icons';
import {useTheme} from 'App/theme/theme';

/** Cross for the header of a sheet. */
export const SheetClose = () => {
  const theme = useTheme();
  return <CloseIcon color={theme.textStrong} />;
};
