import {useEffect, useState} from 'react';
import {AppState} from 'react-native';

export const useIsForeground = () => {
  const [isForeground, setIsForeground] = useState(true);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state =>
      setIsForeground(state === 'active'),
    );
    return () => subscription.remove();
  }, []);
  return isForeground;
};
