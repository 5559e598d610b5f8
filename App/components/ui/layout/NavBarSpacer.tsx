import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** Space behind the system's navigation bar, in a matching colour. */
export const NavBarSpacer = ({withTransparent}: {withTransparent?: boolean}) => {
  const height = useSafeAreaInsets().bottom;
  const isDarkMode = useIsDarkMode();
  const {navBar} = useNavBarBackground();
  // Light buttons need a dark background.
  const isDark = navBar === 'light' || (navBar === 'auto' && isDarkMode);
  const backgroundColor = useTheme(isDark).background;
  return <View style={[styles.wide, {height}, !withTransparent && {backgroundColor}]} />;
};

const styles = StyleSheet.create({wide: {width: '100%'}});
