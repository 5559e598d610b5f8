import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {Colors} from 'App/theme/Colors';
import {TAB_BAR_HEIGHT, TabBarStyles} from 'App/theme/TabBarStyles';
import {themed} from 'App/theme/themed';
import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {memo} from 'react';
import {Platform, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {pressTab} from './pressTab';

const Bar = ({state, descriptors, navigation}: BottomTabBarProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {bottom} = useSafeAreaInsets();
  // `useBottomBar` needs the height without the home indicator, which `TAB_BAR_HEIGHT` includes on
  // iOS.
  useBottomBar(TAB_BAR_HEIGHT - (Platform.OS === 'ios' ? bottom : 0));
  const cartCount = useAppSelector(({cart}) => cart.info.totalItemsCount);
  // In browsers, `TAB_BAR_HEIGHT` doesn't include the home indicator, so make the bar higher.
  const bottomInset = Platform.OS === 'web' ? bottom : 0;
  const [selectedColor, defaultColor] = isDarkMode
    ? [Colors.white, Colors.grey38]
    : [Colors.grey100, Colors.grey24];
  return (
    <View
      style={[
        styles.bar,
        !!bottomInset && {height: TAB_BAR_HEIGHT + bottomInset, paddingBottom: bottomInset},
      ]}
      accessibilityRole="tablist"
    >
      {state.routes.map((route, index) => {
        const isFocused = index === state.index;
        const {tabBarIcon: TabIcon, tabBarLabel} = descriptors[route.key]?.options ?? {};
        const color = isFocused ? selectedColor : defaultColor;
        const press = () => pressTab(navigation, route.name);
        return (
          <TouchableOpacity
            key={route.key}
            style={fixed.tab}
            activeOpacity={1}
            onPress={press}
            onLongPress={press}
            accessibilityRole="tab"
            accessibilityLabel={String(tabBarLabel)}
            {...(route.name === 'TabCart' && described(!!cartCount && String(cartCount)))}
            aria-selected={isFocused}
            testID={route.name}
          >
            {TabIcon && <TabIcon color={color} focused={isFocused} size={24} />}
          </TouchableOpacity>
        );
      })}
    </View>
  );
};

/**
 * Ignores new props unless another tab is selected. Each navigation within a tab also changes the
 * state, but nothing in the bar.
 */
const TabsBar = memo(Bar, (previous, next) => previous.state.index === next.state.index);

export const TabBar = (props: BottomTabBarProps) => <TabsBar {...props} />;

const useStyles = themed(theme => ({
  bar: {
    ...TabBarStyles.tabBarContainer,
    backgroundColor: theme.background,
    borderTopColor: theme.divider,
  },
}));

const fixed = StyleSheet.create({
  /** The tabs fill the bar, so that no press falls between them. */
  tab: {flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
});
