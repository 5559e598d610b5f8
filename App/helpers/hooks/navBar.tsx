import {NavBarButtons} from 'App/platform/NavBarButtons';
import {
  createContext,
  type Dispatch,
  type PropsWithChildren,
  type SetStateAction,
  useContext,
  useEffect,
  useState,
} from 'react';
import {Platform, StatusBar} from 'react-native';

/** "light" means light content on a dark bar. */
type BarStyle = 'auto' | 'light' | 'dark';
type BarsStyle = {
  statusBar: BarStyle;
  navBar: BarStyle;
  /** It covers the screens, also those that open after it. */
  isOverScreens?: boolean;
};
type NavBarValue = {
  navBar: BarStyle;
  pageOptions: {statusBarStyle?: 'light' | 'dark'};
  /** Whoever wants the bars to look otherwise, the latest last. */
  setWishes: Dispatch<SetStateAction<BarsStyle[]>>;
  setIsDarkMode: (isDarkMode: boolean) => void;
};

const NavBarContext = createContext<NavBarValue | null>(null);

const BY_SCHEME: BarsStyle = {statusBar: 'auto', navBar: 'auto'};

/** Keeps the system's bars readable: by the colour scheme, or as a full-screen viewer asks. */
export const NavBarProvider = ({children}: PropsWithChildren) => {
  const [wishes, setWishes] = useState<BarsStyle[]>([]);
  const {statusBar, navBar} =
    wishes.findLast(({isOverScreens}) => isOverScreens) ?? wishes.at(-1) ?? BY_SCHEME;
  const [isDarkMode, setIsDarkMode] = useState(false);
  const byScheme = isDarkMode ? 'light' : 'dark';
  const statusBarStyle = statusBar === 'auto' ? byScheme : statusBar;
  const isIOS = Platform.OS === 'ios';
  const pageOptions = isIOS ? {statusBarStyle} : {};
  return (
    <NavBarContext value={{navBar, pageOptions, setWishes, setIsDarkMode}}>
      {!isIOS && <StatusBar barStyle={`${statusBarStyle}-content`} />}
      <NavBarButtons style={navBar === 'auto' ? byScheme : navBar} />
      {children}
    </NavBarContext>
  );
};

export const useNavBarBackground = () => {
  const value = useContext(NavBarContext);
  if (!value) {
    throw new Error('useNavBarBackground должен использоваться внутри NavBarProvider');
  }
  return value;
};

/** From each page iPhones learn how their status bar looks: nothing else can tell them, as of iOS 27. */
export const usePageOptions = () => useContext(NavBarContext)?.pageOptions;

/** Gives the system's bars this look while it is wanted. They get their former one back by themselves. */
export const useBarsStyle = (
  {statusBar, navBar, isOverScreens}: BarsStyle,
  isWanted: boolean,
): void => {
  const {setWishes} = useNavBarBackground();
  useEffect(() => {
    if (isWanted) {
      const wish = {statusBar, navBar, isOverScreens};
      setWishes(others => [...others, wish]);
      return () => setWishes(wishes => wishes.filter(other => other !== wish));
    }
  }, [setWishes, isWanted, statusBar, navBar, isOverScreens]);
};
