import {ArrowLeft} from 'App/components/icons';
import {useTheme} from 'App/theme/theme';

export const SheetBack = () => {
  const theme = useTheme();
  return <ArrowLeft color={theme.text} />;
};
