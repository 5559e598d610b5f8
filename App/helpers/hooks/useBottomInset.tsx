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

/** What a window of its own, such as a sheet, keeps free at its lower edge for the system's bar. On Android all of them end above that bar. */
export const useModalInset = () => {
  const {bottom} = useSafeAreaInsets();
  return Platform.OS === 'android' ? 0 : bottom;
};

/** The tabs below a screen have kept it free already, or the sheet around it. */
const useScreenInset = () => {
  const inset = useModalInset();
  return useContext(BottomTabBarHeightContext) === undefined ? inset : 0;
};

type Bars = {count: number; setCount?: Dispatch<SetStateAction<number>>};

const BarsContext = createContext<Bars>({count: 0});

/** Stands around each screen, so that what scrolls there learns of a bar below it. */
export const BottomBarsProvider = ({children}: PropsWithChildren) => {
  const [count, setCount] = useState(0);
  return <BarsContext value={{count, setCount}}>{children}</BarsContext>;
};

/** What a bar at a screen's lower edge keeps free. */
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

/** What the end of a screen keeps free; a bar below it has done so already. */
export const useBottomInset = () => {
  const inset = useScreenInset();
  return useContext(BarsContext).count ? 0 : inset;
};
