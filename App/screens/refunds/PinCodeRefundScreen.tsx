import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {useSubmit} from 'App/components/forms/useSubmit';
import {
  CODE_RESEND_DELAY,
  PinCodeNotice,
  PincodeScreen,
} from 'App/components/pinCode/PincodeScreen';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useSecondsUntil} from 'App/helpers/hooks/useCountdown';
import {toMessage} from 'App/helpers/server/errors';
import {formatStoredPhone} from 'App/helpers/user/phoneInput';
import {getInstance} from 'App/navigation/navigationHandle';
import {type RefundOutcome, refundFormActions, selectRefundPhone} from 'App/store/order/refundForm';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useState} from 'react';
import {useShowRefundOutcome} from './useShowRefundOutcome';

/**
 * Returns a code that arrives by push notification while the page is open. An earlier code belongs
 * to another form, so it is cleared.
 */
const usePushedCode = () => {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const clear = () => void dispatch(stuffActions.setPushAutoComplete(null));
    clear();
    return clear;
  }, [dispatch]);
  return useAppSelector(({stuff}) => stuff.pushAutoComplete);
};

const RefundCode = () => {
  const dispatch = useAppDispatch();
  const showOutcome = useShowRefundOutcome();
  const phone = useAppSelector(selectRefundPhone);
  const sentAt = useAppSelector(({order}) => order.refundCodeAt);
  const secondsLeft = useSecondsUntil(sentAt + CODE_RESEND_DELAY);
  const codeFromPush = usePushedCode();
  const {send, isSending: isRequestingCode} = useSubmit();
  const [failure, setFailure] = useState('');
  const form = useForm<{code: string}, RefundOutcome>({
    initial: {code: ''},
    required: ['code'],
    send: ({code}, {onSuccess, onFailure}) =>
      dispatch(
        refundFormActions.validateRefundFormPin({
          pin: code,
          onSuccess,
          // The server reports errors of the `code` field under the name `pin`.
          onFailure: ({pin, ...errors}) => onFailure?.(pin ? {...errors, code: pin} : errors),
        }),
      ),
    onSuccess: showOutcome,
    failureAfterLeaving: {message: 'Возврат не подтверждён'},
  });
  const resendCode = () => {
    setFailure('');
    send(reply => dispatch(refundFormActions.repeatRefundFormPin(reply)), {
      onFailure: errors => setFailure(toMessage(Object.values(errors)[0])),
    });
  };
  return (
    <PincodeScreen
      explanation={`Мы отправили код для подтверждения на номер\n${formatStoredPhone(phone)}`}
      links={[{title: 'Изменить телефон', onPress: () => getInstance()?.push('ChangeRefundPhone')}]}
      form={form}
      codeFromPush={codeFromPush}
      sentAt={sentAt}
    >
      <PinCodeNotice
        secondsLeft={secondsLeft}
        isRequestingCode={isRequestingCode}
        failure={failure}
        title="Отправить ещё один"
        onPress={resendCode}
      />
    </PincodeScreen>
  );
};

/**
 * Asks for the code that confirms a refund. The server sends the code after it has accepted the
 * refund form.
 */
const PinCodeRefundScreen = () => (
  <ProtectedForm>
    <RefundCode />
  </ProtectedForm>
);

export default PinCodeRefundScreen;
