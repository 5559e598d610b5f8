import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View, type ViewProps} from 'react-native';

/** The ground that a screen's content stands on. One that scrolls as a whole is a `ScrollPage`. */
export const Page = ({style, ...props}: ViewProps) => {
  const isDarkMode = useIsDarkMode();
  return (
    <View
      {...props}
      style={[
        ApplicationStyles.flex,
        isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
        style,
      ]}
    />
  );
};
