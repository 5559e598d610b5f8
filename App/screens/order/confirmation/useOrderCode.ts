import {useSubmit} from 'App/components/forms/useSubmit';
import {CODE_RESEND_DELAY} from 'App/components/pinCode/PincodeScreen';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useSecondsUntil} from 'App/helpers/hooks/useCountdown';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {toMessage} from 'App/helpers/server/errors';
import {type CodeOutcome, placingActions, selectSentCode} from 'App/store/order/placing';
import {useEffect, useEffectEvent, useRef, useState} from 'react';

type OrderCode = {
  phone: string;
  /** Nothing is sent, since the shop calls instead. */
  isCalled: boolean;
  onCall: () => void;
};

/** Has a code sent to each phone that the page is shown for, unless its last one is still fresh. */
export const useOrderCode = ({phone, isCalled, onCall}: OrderCode) => {
  const {dispatch, getState} = useAppStore();
  const {send, isSending: isAsking, isOffline, forget} = useSubmit();
  const isFocused = useIsScreenFocused();
  const sent = useAppSelector(selectSentCode);
  const secondsLeft = useSecondsUntil(sent?.phone === phone ? sent.at + CODE_RESEND_DELAY : 0);
  const [hasReachedLimit, setHasReachedLimit] = useState(false);
  const [failure, setFailure] = useState('');

  const [askedAt, setAskedAt] = useState(0);

  const request = (onlyPhone?: boolean) => {
    setFailure('');
    setAskedAt(Date.now());
    send<CodeOutcome>(
      reply => dispatch(placingActions.pinCodeRequest({phone, onlyPhone, ...reply})),
      {
        onSuccess: outcome => {
          setHasReachedLimit(outcome === 'limit');
          if (outcome === 'decline') {
            onCall();
          }
        },
        onFailure: errors => setFailure(toMessage(Object.values(errors)[0])),
      },
    );
  };

  const served = useRef<string>(undefined);
  const serve = useEffectEvent(() => {
    if (served.current === phone) {
      return;
    }
    // He needs a code on this phone, not what became of the one before.
    forget();
    if (!isFocused || isOffline) {
      return;
    }
    served.current = phone;
    const last = selectSentCode(getState());
    if (isCalled) {
      onCall();
    } else if (last?.phone !== phone || last.at + CODE_RESEND_DELAY < Date.now()) {
      request();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another phone is the reason
  useEffect(() => serve(), [isFocused, isOffline, phone]);

  return {
    isSent: sent?.phone === phone,
    askedAt,
    isAsking,
    secondsLeft,
    hasReachedLimit,
    failure,
    request,
  };
};
