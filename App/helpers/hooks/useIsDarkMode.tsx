import {createContext, type PropsWithChildren, useContext} from 'react';
import {useAppSelector} from './store';

const DarkMode = createContext(false);

/** Reads the colour scheme once for all: nearly every component needs it. */
export const DarkModeProvider = ({children}: PropsWithChildren) => (
  <DarkMode value={useAppSelector(({user}) => user.mode === 'dark')}>{children}</DarkMode>
);

/**
 * Whether the dark scheme is in force. Components read it themselves: only who forces a scheme, such as a
 * story, gives them `isDarkMode`, which wins.
 */
export const useIsDarkMode = (isDarkMode?: boolean) => {
  const isDark = useContext(DarkMode);
  return isDarkMode ?? isDark;
};
