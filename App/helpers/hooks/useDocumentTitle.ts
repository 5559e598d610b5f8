import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';

/** Names a page whose title comes with its data: in a browser for the tab, its history and screen readers. */
export const useDocumentTitle = (title?: string) => {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (title) {
      navigation?.setOptions({title});
    }
  }, [navigation, title]);
};
