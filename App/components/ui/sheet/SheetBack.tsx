import {ArrowLeft} from 'App/components/icons';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';

/** The arrow in the header of a sheet that lies over another. */
export const SheetBack = () => <ArrowLeft color={useIsDarkMode() ? Colors.white : Colors.grey87} />;
