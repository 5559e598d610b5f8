import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {type FieldErrors, flattenErrors} from 'App/helpers/server/errors';
import {getPageKey} from 'App/navigation/navigationHandle';
import type {FormReply} from 'App/store/formReply';
import {isOfflineSelector, stuffActions, tellOffline} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {useEffect, useRef, useState} from 'react';
import {getMessage} from './useFields';

/** For a buyer who has gone on and takes it for done: what wasn't, and his way back to what he wrote. */
type WhenLeft = {message: string; reopen?: () => void};

/**
 * For a button that asks the server: one press sends once, and what comes after the page has closed concerns
 * nobody, but for a failure that `whenLeft` names.
 */
export const useSending = (whenLeft?: WhenLeft) => {
  const {dispatch, getState} = useAppStore();
  const isOffline = useAppSelector(isOfflineSelector);
  const [isSending, setIsSending] = useState(false);
  /** Known at once, before the next drawing. */
  const awaited = useRef<object | null>(null);
  useEffect(
    () => () => {
      awaited.current = null;
    },
    [],
  );

  const tellLeft = (errors: FieldErrors) => {
    if (whenLeft) {
      const {message, reopen} = whenLeft;
      const button = reopen && {buttonTitle: 'Открыть', buttonParams: {onPress: reopen}};
      const subtitle = getMessage(flattenErrors(errors));
      dispatch(stuffActions.showSnackbar({message, subtitle, ...button}));
    }
  };

  /** `ask` dispatches the action with `reply` among its fields. */
  const send = <Answer = void>(
    ask: (reply: FormReply<Answer>) => void,
    {onSuccess, onFailure}: FormReply<Answer>,
  ) => {
    if (isOffline) {
      dispatch(tellOffline());
      return;
    }
    if (awaited.current) {
      return;
    }
    const sending = {};
    const [page, author] = [getPageKey(), selectUserID(getState())];
    awaited.current = sending;
    setIsSending(true);
    const whileAwaited =
      <Args extends unknown[]>(handle?: (...args: Args) => void) =>
      (...args: Args) => {
        if (awaited.current === sending) {
          awaited.current = null;
          setIsSending(false);
          handle?.(...args);
        }
      };
    const handleFailure = whileAwaited(onFailure);
    ask({
      onSuccess: whileAwaited(onSuccess),
      onFailure: (errors, ...others) => {
        const isLeft = awaited.current !== sending || page !== getPageKey();
        handleFailure(errors, ...others);
        // The next user hears nothing of it.
        if (isLeft && author === selectUserID(getState())) {
          tellLeft(errors);
        }
      },
    });
  };

  return {send, isSending, isOffline};
};
