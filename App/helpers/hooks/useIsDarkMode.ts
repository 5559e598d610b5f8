import {useAppSelector} from './store';

/**
 * Whether the dark scheme is in force. Components read it themselves: only who forces a scheme, such as a
 * story, gives them `isDarkMode`, which wins.
 */
export const useIsDarkMode = (isDarkMode?: boolean) => {
  const isDark = useAppSelector(({user}) => user.mode === 'dark');
  return isDarkMode ?? isDark;
};
