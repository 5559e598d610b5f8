import {BottomTabBarHeightContext} from '@react-navigation/bottom-tabs';
import {
  createContext,
  type Dispatch,
  type PropsWithChildren,
  type SetStateAction,
  useContext,
  useEffect,
  useState,
} from 'react';
import {Platform} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/**
 * Returns the bottom inset of a separate window, such as a sheet. Returns 0 on Android, where
 * `NavBarSpacer` already takes up the inset.
 */
export const useModalInset = () => {
  const {bottom} = useSafeAreaInsets();
  return Platform.OS === 'android' ? 0 : bottom;
};

/**
 * Returns the bottom inset of a screen. Returns 0 above the tab bar and inside a sheet, because they
 * already contain the inset.
 */
const useScreenInset = () => {
  const inset = useModalInset();
  return useContext(BottomTabBarHeightContext) === undefined ? inset : 0;
};

type Bars = {count: number; setCount?: Dispatch<SetStateAction<number>>};

const BarsContext = createContext<Bars>({count: 0});

/** Wraps each screen, so that its scrollable content knows whether there is a bar below it. */
export const BottomBarsProvider = ({children}: PropsWithChildren) => {
  const [count, setCount] = useState(0);
  return <BarsContext value={{count, setCount}}>{children}</BarsContext>;
};

/**
 * Returns the inset of a bar at the bottom of a screen. Also registers the bar, so that the content
 * above it has no inset.
 */
export const useBottomBarInset = () => {
  const inset = useScreenInset();
  const {setCount} = useContext(BarsContext);
  useEffect(() => {
    if (inset) {
      setCount?.(count => count + 1);
      return () => setCount?.(count => count - 1);
    }
  }, [inset, setCount]);
  return inset;
};

/**
 * Returns the inset at the end of a screen's content, or 0 if a bar below the content already
 * contains it.
 */
export const useBottomInset = () => {
  const inset = useScreenInset();
  return useContext(BarsContext).count ? 0 : inset;
};
