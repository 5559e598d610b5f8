import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';
import {Platform} from 'react-native';

/**
 * Kept outside the hook, because the list unmounts blocks that are scrolled away. They must not
 * wait again when the user scrolls back.
 */
let hasWaited = false;

/**
 * Whether blocks with lazily loaded code may render. In browsers, they wait for one second when the
 * page first renders. Otherwise, loading their code would delay the first items.
 */
export const useIsStartupOver = () => {
  const [isOver, setIsOver] = useState(() => hasWaited || Platform.OS !== 'web');
  useEffect(() => {
    const timer = setTimeout(() => {
      hasWaited = true;
      setIsOver(true);
    }, TimeDelay.delay1000);
    return () => clearTimeout(timer);
  }, []);
  return isOver;
};
