import type {Draft} from 'App/store/draft';
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef} from 'react';

/** Runs once for each refusal of a draft, as soon as its page is in sight. */
export const useOnValidationError = ({refusals}: Draft<object>, run: () => void) => {
  const isFocused = useIsFocused();
  const seen = useRef(refusals);
  const tell = useEffectEvent(run);
  useEffect(() => {
    if (isFocused && seen.current !== refusals) {
      seen.current = refusals;
      tell();
    }
  }, [isFocused, refusals]);
};
