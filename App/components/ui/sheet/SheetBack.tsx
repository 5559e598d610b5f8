import {ArrowLeft} from 'App/components/icons';
import {useTheme} from 'App/theme/theme';

/** Back arrow for the header of a sheet, usually one on top of another sheet. */
export const SheetBack = () => {
  const theme = useTheme();
  return <ArrowLeft color={theme.text} />;
};
