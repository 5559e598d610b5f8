import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';

/**
 * Sets the title of an open page, for example from loaded data. Browsers show it on the tab and in
 * the history, and screen readers announce it.
 */
export const useDocumentTitle = (title?: string) => {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (title) {
      navigation?.setOptions({title});
    }
  }, [navigation, title]);
};
