import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ScrollViewProps} from 'react-native';
import {View} from 'react-native';

/** A screen that scrolls as a whole: its end comes out of the phone's lower strip. */
export const ScrollPage = ({children, ...props}: ScrollViewProps) => {
  const isDarkMode = useIsDarkMode();
  const bottomInset = useBottomInset();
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
      {bottomInset > 0 && <View style={{height: bottomInset}} />}
    </KeyboardScrollView>
  );
};
