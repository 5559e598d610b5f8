import {Platform} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** What a screen keeps free at its lower edge for the system's own bar. On Android all screens end above that bar. */
export const useLowerInset = () => {
  const {bottom} = useSafeAreaInsets();
  return Platform.OS === 'android' ? 0 : bottom;
};
