import {createContext, type PropsWithChildren, useContext, useState} from 'react';
import {StatusBar} from 'react-native';

/** "light" means light content on a dark bar. */
type BarStyle = 'auto' | 'light' | 'dark';
type BarsStyle = {statusBar: BarStyle; navBar: BarStyle};
type NavBarValue = {
  navBar: BarStyle;
  setBarsStyle: (style: BarsStyle) => void;
  setIsDarkMode: (isDarkMode: boolean) => void;
};

const NavBarContext = createContext<NavBarValue | null>(null);

/** Keeps the system's bars readable: by the colour scheme, or as a full-screen viewer asks. */
export const NavBarProvider = ({children}: PropsWithChildren) => {
  const [{statusBar, navBar}, setBarsStyle] = useState<BarsStyle>({
    statusBar: 'auto',
    navBar: 'auto',
  });
  const [isDarkMode, setIsDarkMode] = useState(false);
  const content = statusBar === 'auto' ? (isDarkMode ? 'light' : 'dark') : statusBar;
  return (
    <NavBarContext value={{navBar, setBarsStyle, setIsDarkMode}}>
      <StatusBar barStyle={`${content}-content`} />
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
