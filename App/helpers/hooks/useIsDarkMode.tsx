import {createContext, type PropsWithChildren, useContext} from 'react';
import {useAppSelector} from './store';

const DarkMode = createContext(false);

/** Reads the colour scheme once for all: nearly every component needs it. `isDarkMode` forces one upon what it holds. */
export const DarkModeProvider = ({
  isDarkMode,
  children,
}: PropsWithChildren<{isDarkMode?: boolean}>) => {
  const isDark = useAppSelector(({user}) => user.mode === 'dark');
  return <DarkMode value={isDarkMode ?? isDark}>{children}</DarkMode>;
};

/**
 * Whether the dark scheme is in force. Components read it themselves: only who forces a scheme, such as a
 * story, gives them `isDarkMode`, which wins.
 */
export const useIsDarkMode = (isDarkMode?: boolean) => {
  const isDark = useContext(DarkMode);
  return isDarkMode ?? isDark;
};
