import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import type {ScrollViewProps} from 'react-native';
import {View} from 'react-native';

/** A screen that scrolls as a whole: its end comes out of the phone's lower strip. */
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
