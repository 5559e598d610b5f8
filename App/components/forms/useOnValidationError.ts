import type {Draft} from 'App/store/draft';
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef} from 'react';

/**
 * Calls `run` once each time the server rejects the draft. If the page isn't focused, waits until
 * it is.
 */
export const useOnValidationError = ({refusals}: Draft<object>, run: () => void) => {
  const isFocused = useIsFocused();
  const handledRefusals = useRef(refusals);
  const onRefusal = useEffectEvent(run);
  useEffect(() => {
    if (isFocused && handledRefusals.current !== refusals) {
      handledRefusals.current = refusals;
      onRefusal();
    }
  }, [isFocused, refusals]);
};
