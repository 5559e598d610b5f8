import {useSubmit} from 'App/components/forms/useSubmit';
import {CODE_RESEND_DELAY} from 'App/components/pinCode/PincodeScreen';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useSecondsUntil} from 'App/helpers/hooks/useCountdown';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {toMessage} from 'App/helpers/server/errors';
import {type CodeOutcome, placingActions, selectSentCode} from 'App/store/order/placing';
import {useEffect, useEffectEvent, useRef, useState} from 'react';

type OrderCodeOptions = {
  phone: string;
  /** Whether the order can only be confirmed by a phone call, not by a code. */
  needsCall: boolean;
  /** Called if `needsCall` is set, or if the server decides to call instead of sending a code. */
  onCall: () => void;
};

const useCodeRequest = ({phone, onCall}: Pick<OrderCodeOptions, 'phone' | 'onCall'>) => {
  const dispatch = useAppDispatch();
  const {send, isSending: isRequestingCode, isOffline, forget} = useSubmit();
  const [hasReachedLimit, setHasReachedLimit] = useState(false);
  const [failure, setFailure] = useState('');
  const [requestedAt, setRequestedAt] = useState(0);

  /** Pass `onlyPhone` to send an employee's code by text message instead of a push notification. */
  const request = ({onlyPhone}: {onlyPhone?: boolean} = {}) => {
    setFailure('');
    setRequestedAt(Date.now());
    send<CodeOutcome>(
      reply => dispatch(placingActions.pinCodeRequest({phone, onlyPhone, ...reply})),
      {
        onSuccess: outcome => {
          setHasReachedLimit(outcome === 'limit');
          // "decline" means that the shop calls this phone instead of sending a code.
          if (outcome === 'decline') {
            onCall();
          }
        },
        onFailure: errors => setFailure(toMessage(Object.values(errors)[0])),
      },
    );
  };
  return {
    request,
    requestedAt,
    isRequestingCode,
    hasReachedLimit,
    failure,
    isOffline,
    /** Ignores the response that is still pending. */
    forget,
  };
};

/**
 * Requests a code for the phone when the page opens or the phone changes, unless this phone has
 * just received one. If the shop calls instead of sending a code, calls `onCall`.
 */
export const useOrderCode = ({phone, needsCall, onCall}: OrderCodeOptions) => {
  const {getState} = useAppStore();
  const {isOffline, forget, ...codeRequest} = useCodeRequest({phone, onCall});
  const isFocused = useIsScreenFocused();
  const sent = useAppSelector(selectSentCode);
  const secondsLeft = useSecondsUntil(sent?.phone === phone ? sent.at + CODE_RESEND_DELAY : 0);

  const handledPhone = useRef<string>(undefined);
  const requestOncePerPhone = useEffectEvent(() => {
    if (handledPhone.current === phone) {
      return;
    }
    // Ignore a pending response for the previous phone.
    forget();
    if (!isFocused || isOffline) {
      // The effect runs again once the page is focused and the app is online.
      return;
    }
    handledPhone.current = phone;
    const lastCode = selectSentCode(getState());
    const hasRecentCode =
      lastCode?.phone === phone && lastCode.at + CODE_RESEND_DELAY >= Date.now();
    if (needsCall) {
      onCall();
    } else if (!hasRecentCode) {
      codeRequest.request();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each phone number
  useEffect(() => requestOncePerPhone(), [isFocused, isOffline, phone]);

  return {...codeRequest, isSent: sent?.phone === phone, secondsLeft};
};
