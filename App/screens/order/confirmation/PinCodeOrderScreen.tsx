import {useForm} from 'App/components/forms/useForm';
import {LinkLine, PinCodeNotice, PincodeScreen} from 'App/components/pinCode/PincodeScreen';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {CONFIRMATION_ERRORS, isConfirmedByCall} from 'App/helpers/order/confirmation';
import {type FieldErrors, toMessage} from 'App/helpers/server/errors';
import {formatWholePhone} from 'App/helpers/user/phoneInput';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {openPhoneApp} from 'App/platform/openOutside';
import {openCheckStep, usePlaceOrder} from 'App/screens/order/usePlaceOrder';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {useState} from 'react';
import {useOrderCode} from './useOrderCode';

type Way = 'phone' | 'push' | 'sms';

const TITLES = {phone: undefined, push: 'Введите код подтверждения', sms: 'Введите код из СМС'};

const openCall = () => getInstance()?.push('OrderPhoneConfirmation');

/** What is said of the code; anything else is wrong with the order itself, and stands on the check step. */
const findRefusal = (errors: FieldErrors) =>
  toMessage(errors[CONFIRMATION_ERRORS.findLast(name => errors[name]) ?? 'error']);

/** Takes the code by which the buyer confirms his order, and places the order. */
const PinCodeOrderScreen = ({route}: ScreenProps<'VerificationScreen'>) => {
  const {dispatch, getState} = useAppStore();
  const {isForStaff = false} = route.params;
  const phone = useAppSelector(state => orderSelector(state).contact_phone ?? '');
  const isCalled = useAppSelector(state => !isForStaff && isConfirmedByCall(orderSelector(state)));
  const code = useOrderCode({phone, isCalled, onCall: openCall});
  const [way, setWay] = useState<Way>(isForStaff ? 'push' : 'phone');
  const {place, isPlacing} = usePlaceOrder();
  const [refusal, setRefusal] = useState('');

  const form = useForm<{code: string}, string>({
    initial: {code: ''},
    required: ['code'],
    send: ({code: pin_code}, reply) => {
      setRefusal('');
      const refuse = (errors: FieldErrors) => {
        const message = findRefusal(errors);
        reply.onFailure?.({code: message});
        if (!message) {
          openCheckStep();
        }
      };
      const accept = () => reply.onSuccess?.(pin_code);
      const fields = {extraDataToCheck: {pin_code}, onSuccess: accept, onFailure: refuse};
      dispatch(orderDraftActions.validateOrderRequest(fields));
    },
    onSuccess: pin_code => {
      // The shop may have found that this buyer needs none.
      if (!isForStaff && isConfirmedByCall(orderSelector(getState()))) {
        openCall();
        return;
      }
      dispatch(orderDraftActions.updateOrderData({pin_code}));
      place(errors => {
        const isOfCode = CONFIRMATION_ERRORS.some(name => errors[name]);
        if (isOfCode) {
          setRefusal(findRefusal(errors));
        } else {
          openCheckStep();
        }
      });
    },
  });

  const changePhone = {
    title: 'Изменить телефон',
    onPress: () => getInstance()?.push('ChangeOrderPhone'),
  };
  if (isCalled) {
    return (
      <PincodeScreen
        explanation="Мы не можем отправить код на этот номер"
        links={[{title: 'Подтвердить звонком', onPress: openCall}, changePhone]}
      />
    );
  }

  const isAskedBySms = way === 'sms';
  const askForSms = () => {
    setWay('sms');
    code.request(true);
  };
  const links = {
    phone: [changePhone],
    push: [{title: 'Отправить код по СМС', onPress: askForSms}],
    sms: [],
  };
  const isBusy = form.isSending || isPlacing;
  return (
    <PincodeScreen
      title={TITLES[way]}
      explanation={
        way === 'push'
          ? 'Код придет в push-уведомлении от\u00a0приложения Velora'
          : `${code.isSent ? 'Мы отправили код для подтверждения' : 'Отправляем код'} на номер\n${formatWholePhone(phone)}`
      }
      links={links[way]}
      form={{
        ...form,
        isSending: isBusy,
        message: refusal || form.message,
        button: {...form.button, isLoading: isBusy},
      }}
    >
      {code.hasReachedLimit ? (
        <SupportNotice />
      ) : (
        <PinCodeNotice {...code} onPress={() => code.request(isAskedBySms)} />
      )}
    </PincodeScreen>
  );
};

/** The shop sends no more codes. */
const SupportNotice = () => {
  const {managerPhone} = Constants;
  return (
    <LinkLine
      text="Не приходит код? Свяжитесь с техподдержкой:"
      title={managerPhone}
      onPress={() => openPhoneApp(managerPhone)}
    />
  );
};

export default PinCodeOrderScreen;
