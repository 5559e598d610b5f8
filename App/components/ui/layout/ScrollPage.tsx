import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useLowerInset} from 'App/helpers/hooks/useLowerInset';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ScrollViewProps} from 'react-native';
import {View} from 'react-native';

/** A screen that scrolls as a whole: its end comes out of the phone's lower strip. */
export const ScrollPage = ({children, ...props}: ScrollViewProps) => {
  const isDarkMode = useIsDarkMode();
  const lowerInset = useLowerInset();
  return (
    <KeyboardScrollView
      {...props}
      style={[
        ApplicationStyles.flex,
        isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
        props.style,
      ]}
    >
      {children}
      {lowerInset > 0 && <View style={{height: lowerInset}} />}
    </KeyboardScrollView>
  );
};
