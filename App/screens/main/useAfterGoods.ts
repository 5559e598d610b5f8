import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';
import {Platform} from 'react-native';

/** For what has code of its own, which would hold up the first goods in a browser: it waits a second. */
export const useAfterGoods = () => {
  const [isLater, setIsLater] = useState(Platform.OS !== 'web');
  useEffect(() => {
    const timer = setTimeout(() => setIsLater(true), TimeDelay.delay1000);
    return () => clearTimeout(timer);
  }, []);
  return isLater;
};
