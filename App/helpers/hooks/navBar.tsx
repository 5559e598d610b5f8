import {NavBarButtons} from 'App/platform/NavBarButtons';
import {StatusBar} from 'App/platform/StatusBar';
import {
  createContext,
  type Dispatch,
  type PropsWithChildren,
  type SetStateAction,
  useContext,
  useEffect,
  useState,
} from 'react';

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
  return (
    <NavBarContext value={{navBar, setWishes, setIsDarkMode}}>
      <NavBarButtons style={navBar === 'auto' ? byScheme : navBar} />
      <StatusBar style={statusBar === 'auto' ? byScheme : statusBar}>{children}</StatusBar>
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

/** Gives the system's bars this look while it is wanted. They get their former one back by themselves. */
export const useSystemBarsStyle = (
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
