import {CloseIcon} from 'App/components/icons';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';

/** The cross in a sheet's header. */
export const SheetClose = () => (
  <CloseIcon color={useIsDarkMode() ? Colors.white : Colors.grey100} />
);
