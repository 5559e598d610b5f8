import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {FormReply} from 'App/store/formReply';
import {isOfflineSelector, tellOffline} from 'App/store/stuff';
import {useEffect, useRef, useState} from 'react';

/** For a button that asks the server: one press sends once, and what comes after the page has closed concerns nobody. */
export const useSending = () => {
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
    ask({onSuccess: whileAwaited(onSuccess), onFailure: whileAwaited(onFailure)});
  };

  return {send, isSending, isOffline};
};
