import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {flattenErrors} from 'App/helpers/server/errors';
import {getPageKey} from 'App/navigation/navigationHandle';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {NavigationContext, NavigationRouteContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent, useRef, useState} from 'react';
import {getFormMessage} from './useFields';

type Settings = {
  /** For a buyer who has gone on and takes it for done: what wasn't, and his way back to what he wrote. */
  whenLeft?: {message: string; reopen?: () => void};
  /**
   * What becomes of an answer while another page is in sight. What was sent `waits`, busy, until the buyer is back. A step or
   * a question is `dropped`, and can be asked again at once. `atOnce`: what follows a success shows him nothing.
   */
  ifLeft?: 'waits' | 'dropped' | 'atOnce';
};

/**
 * For a button that asks the server: one press sends once, and what the answer leads to happens on the page of the button. What
 * comes after that has closed concerns nobody, but for a failure that `whenLeft` names.
 */
export const useSubmit = ({whenLeft, ifLeft = 'waits'}: Settings = {}) => {
  const {dispatch, getState} = useAppStore();
  const isOffline = useAppSelector(selectIsOffline);
  /** None around a sheet, which closes with its page. */
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const [isSending, setIsSending] = useState(false);
  /** Known at once, before the next drawing. */
  const awaited = useRef<object | null>(null);
  /** What follows as soon as the buyer is back. */
  const waiting = useRef<(() => void) | undefined>(undefined);

  /** From now on what was sent concerns nobody, and something else can be. */
  const free = () => {
    awaited.current = null;
    waiting.current = undefined;
    setIsSending(false);
  };

  useEffect(
    () => () => {
      awaited.current = null;
      waiting.current = undefined;
    },
    [],
  );
  const drop = useEffectEvent(() => {
    if (ifLeft === 'dropped') {
      free();
    }
  });
  useEffect(() => {
    const stops = [
      // Once all know that the page is back: messages of the one before are taken away until then.
      navigation?.addListener('focus', () => setTimeout(() => waiting.current?.())),
      navigation?.addListener('blur', () => drop()),
    ];
    return () => {
      for (const stop of stops) {
        stop?.();
      }
    };
  }, [navigation]);

  /** Also for a press that had to wait before it could send, and came to nothing since the buyer has left. */
  const tellLeft = (subtitle: string) => {
    if (whenLeft) {
      const {message, reopen} = whenLeft;
      // What he wrote still stands on its page, unless that has closed.
      const open = () => {
        if (waiting.current && route) {
          navigation?.navigate(route.name, undefined, {merge: true, pop: true});
        } else {
          reopen?.();
        }
      };
      const canOpen = !!waiting.current || !!reopen;
      const button = canOpen && {buttonTitle: 'Открыть', buttonParams: {onPress: open}};
      dispatch(stuffActions.showSnackbar({message, subtitle, ...button}));
    }
  };

  /** `ask` dispatches the action with `reply` among its fields. */
  const send = <Answer = void>(
    ask: (reply: FormCallbacks<Answer>) => void,
    {onSuccess, onFailure}: FormCallbacks<Answer>,
  ) => {
    if (isOffline) {
      dispatch(showOffline());
      return;
    }
    if (awaited.current) {
      return;
    }
    const sending = {};
    const [page, author] = [getPageKey(), selectUserID(getState())];
    const isHere = () => (navigation ? navigation.isFocused() : page === getPageKey());
    awaited.current = sending;
    setIsSending(true);

    const follow = (handle: () => void, isAtOnce = false) => {
      if (awaited.current !== sending) {
        return;
      }
      const goOn = () => {
        free();
        handle();
      };
      const isLeft = !isAtOnce && !isHere();
      if (isLeft && ifLeft === 'dropped') {
        free();
      } else if (isLeft && navigation) {
        waiting.current = goOn;
      } else {
        goOn();
      }
    };
    ask({
      onSuccess: answer => follow(() => onSuccess?.(answer), ifLeft === 'atOnce'),
      onFailure: (errors, ...others) => {
        const isLeft = awaited.current !== sending || !isHere();
        follow(() => onFailure?.(errors, ...others));
        // The next user hears nothing of it.
        if (isLeft && author === selectUserID(getState())) {
          tellLeft(getFormMessage(flattenErrors(errors)));
        }
      },
      onSuperseded: () => {
        if (awaited.current === sending) {
          free();
        }
      },
    });
  };

  return {send, isSending, isOffline, tellLeft, forget: free};
};
