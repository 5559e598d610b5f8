import {BottomTabBarHeightContext} from '@react-navigation/bottom-tabs';
import {useContext} from 'react';
import {Platform} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** What a window of its own, such as a sheet, keeps free at its lower edge for the system's bar. On Android all of them end above that bar. */
export const useWindowInset = () => {
  const {bottom} = useSafeAreaInsets();
  return Platform.OS === 'android' ? 0 : bottom;
};

/** What a screen keeps free there: the tabs below it have done so already, or the sheet around it. */
export const useLowerInset = () => {
  const inset = useWindowInset();
  return useContext(BottomTabBarHeightContext) === undefined ? inset : 0;
};
