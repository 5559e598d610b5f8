import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {View, type ViewProps} from 'react-native';

/** The ground that a screen's content stands on. One that scrolls as a whole is a `ScrollPage`. */
export const Page = ({style, ...props}: ViewProps) => {
  const theme = useTheme();
  return (
    <View {...props} style={[ApplicationStyles.flex, {backgroundColor: theme.background}, style]} />
  );
};
