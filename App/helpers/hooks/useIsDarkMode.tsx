import {createContext, type PropsWithChildren, useContext} from 'react';
import {useAppSelector} from './store';

const DarkMode = createContext(false);

/**
 * Reads the colour scheme from the store once, because nearly every component needs it.
 * `isDarkMode` overrides the scheme for the children.
 */
export const DarkModeProvider = ({
  isDarkMode,
  children,
}: PropsWithChildren<{isDarkMode?: boolean}>) => {
  const isDark = useAppSelector(({user}) => user.mode === 'dark');
  return <DarkMode value={isDarkMode ?? isDark}>{children}</DarkMode>;
};

/**
 * Whether dark mode is on. Pass `isDarkMode` to override the colour scheme, as stories do. Icons
 * made with `glyph` don't call this hook, so give them its result as the prop `isDarkMode`.
 */
export const useIsDarkMode = (isDarkMode?: boolean) => {
  const isDark = useContext(DarkMode);
  return isDarkMode ?? isDark;
};
