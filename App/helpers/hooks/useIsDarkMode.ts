import {useAppSelector} from './store';

/** The colour scheme in force. A given `isDarkMode` wins. */
export const useIsDarkMode = (isDarkMode?: boolean) => {
  const isDark = useAppSelector(({user}) => user.mode === 'dark');
  return isDarkMode ?? isDark;
};
