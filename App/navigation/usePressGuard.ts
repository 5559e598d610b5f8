import {useOnShown} from 'App/helpers/hooks/useOnShown';
import {guardNew} from 'App/platform/pointing/strayPress';
import {useRef} from 'react';

/**
 * Tells whether a press was meant for the page before: for half a second one that has just opened takes none,
 * and one that the buyer comes back to takes none where he has just pressed.
 */
export const usePressGuard = () => {
  const guard = useRef<() => boolean>(undefined);
  useOnShown(() => {
    guard.current = guardNew({isUnknown: !guard.current});
  });
  return () => guard.current?.() ?? true;
};
