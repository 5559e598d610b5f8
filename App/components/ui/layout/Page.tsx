import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {View, type ViewProps} from 'react-native';

/** Background of a screen. Use `ScrollPage` if the whole screen scrolls. */
export const Page = ({style, ...props}: ViewProps) => {
  const theme = useTheme();
  return (
    <View {...props} style={[ApplicationStyles.flex, {backgroundColor: theme.background}, style]} />
  );
};
