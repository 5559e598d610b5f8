import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {flattenErrors} from 'App/helpers/server/errors';
import type {FormReply} from 'App/store/formReply';
import {isOfflineSelector, stuffActions, tellOffline} from 'App/store/stuff';
import {useEffect, useRef, useState} from 'react';
import {getMessage} from './useFields';

/**
 * For a button that asks the server: one press sends once, and what comes after the page has closed concerns
 * nobody. `lateFailure`: what is told even then, as the buyer takes it for done.
 */
export const useSending = (lateFailure?: string) => {
  const dispatch = useAppDispatch();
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
        if (lateFailure && awaited.current !== sending) {
          const text = `${lateFailure}. ${getMessage(flattenErrors(errors))}`;
          dispatch(stuffActions.showToastMessage({toastType: 'error', text}));
        }
        handleFailure(errors, ...others);
      },
    });
  };

  return {send, isSending, isOffline};
};
