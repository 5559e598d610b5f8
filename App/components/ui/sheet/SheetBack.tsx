import {ArrowLeft} from 'App/components/icons';
import {useTheme} from 'App/theme/theme';

/** The arrow in the header of a sheet that lies over another. */
export const SheetBack = () => {
  const theme = useTheme();
  return <ArrowLeft color={theme.text} />;
};
