import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';
import {Platform} from 'react-native';

/** Blocks leave the list out of sight and begin anew when the buyer scrolls back to them. */
let hasWaited = false;

/** For what has code of its own, which would hold up the first goods in a browser: it waits a second, once. */
export const useIsStartupOver = () => {
  const [isLater, setIsLater] = useState(() => hasWaited || Platform.OS !== 'web');
  useEffect(() => {
    const timer = setTimeout(() => {
      hasWaited = true;
      setIsLater(true);
    }, TimeDelay.delay1000);
    return () => clearTimeout(timer);
  }, []);
  return isLater;
};
