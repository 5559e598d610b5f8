import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {Platform} from 'react-native';
import {InertWhileCovered} from './InertWhileCovered';
import {TabBar} from './tabBar/TabBar';
import {
  TabCartIcon,
  TabCatalogIcon,
  TabMainIcon,
  TabProfileIcon,
  TabWishIcon,
} from './tabBar/tabIcons';
import {
  CartNavigator,
  CatalogNavigator,
  ProfileNavigator,
  SearchNavigator,
  WishNavigator,
} from './tabs';

const Tab = createBottomTabNavigator();

/**
 * Tab that "back" opens from the first page of a tab: in browsers the one that was open before, on
 * phones the home tab.
 */
const BACK = Platform.OS === 'web' ? 'history' : 'firstRoute';

export const TabsNavigator = () => (
  <Tab.Navigator
    backBehavior={BACK}
    tabBar={props => <TabBar {...props} />}
    screenLayout={({children}) => <InertWhileCovered>{children}</InertWhileCovered>}
    screenOptions={{headerShown: false}}
  >
    <Tab.Screen
      name="TabCatalog"
      component={CatalogNavigator}
      options={{tabBarLabel: 'Главная', tabBarIcon: TabMainIcon}}
    />
    <Tab.Screen
      name="TabSearch"
      component={SearchNavigator}
      options={{tabBarLabel: 'Каталог', tabBarIcon: TabCatalogIcon}}
    />
    <Tab.Screen
      name="TabCart"
      component={CartNavigator}
      options={{tabBarLabel: 'Корзина', tabBarIcon: TabCartIcon}}
    />
    <Tab.Screen
      name="TabWish"
      component={WishNavigator}
      options={{tabBarLabel: 'Избранное', tabBarIcon: TabWishIcon}}
    />
    <Tab.Screen
      name="TabProfile"
      component={ProfileNavigator}
      options={{tabBarLabel: 'Профиль', tabBarIcon: TabProfileIcon}}
    />
  </Tab.Navigator>
);
