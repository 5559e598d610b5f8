import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import type {ScrollViewProps} from 'react-native';
import {View} from 'react-native';

/**
 * Screen that scrolls as a whole. The end of its content stays above the phone's home indicator.
 */
export const ScrollPage = ({children, ...props}: ScrollViewProps) => {
  const theme = useTheme();
  const bottomInset = useBottomInset();
  return (
    <KeyboardScrollView
      {...props}
      style={[ApplicationStyles.flex, {backgroundColor: theme.background}, props.style]}
    >
      {children}
      {bottomInset > 0 && <View style={{height: bottomInset}} />}
    </KeyboardScrollView>
  );
};
