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
  /** Set if the component covers all screens, including those that open later. */
  isOverScreens?: boolean;
};
type NavBarValue = {
  navBar: BarStyle;
  /** Add new styles at the end: the last one applies, unless another one has `isOverScreens`. */
  setRequestedStyles: Dispatch<SetStateAction<BarsStyle[]>>;
  setIsDarkMode: (isDarkMode: boolean) => void;
};

const NavBarContext = createContext<NavBarValue | null>(null);

const BY_SCHEME: BarsStyle = {statusBar: 'auto', navBar: 'auto'};

/**
 * Keeps the system bars readable. They follow the colour scheme, unless a component has requested
 * another style.
 */
export const NavBarProvider = ({children}: PropsWithChildren) => {
  const [requestedStyles, setRequestedStyles] = useState<BarsStyle[]>([]);
  const {statusBar, navBar} =
    requestedStyles.findLast(({isOverScreens}) => isOverScreens) ??
    requestedStyles.at(-1) ??
    BY_SCHEME;
  const [isDarkMode, setIsDarkMode] = useState(false);
  const byScheme = isDarkMode ? 'light' : 'dark';
  return (
    <NavBarContext value={{navBar, setRequestedStyles, setIsDarkMode}}>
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

/**
 * Applies a style to the system bars while `isWanted` is true. Afterwards, they return to their
 * previous style automatically.
 */
export const useSystemBarsStyle = (
  {statusBar, navBar, isOverScreens}: BarsStyle,
  isWanted: boolean,
): void => {
  const {setRequestedStyles} = useNavBarBackground();
  useEffect(() => {
    if (isWanted) {
      const style = {statusBar, navBar, isOverScreens};
      setRequestedStyles(others => [...others, style]);
      return () => setRequestedStyles(styles => styles.filter(other => other !== style));
    }
  }, [setRequestedStyles, isWanted, statusBar, navBar, isOverScreens]);
};
