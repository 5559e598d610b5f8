import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {LinkLine, PinCodeNotice, PincodeScreen} from 'App/components/pinCode/PincodeScreen';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isConfirmedByCall} from 'App/helpers/order/confirmation';
import {formatStoredPhone} from 'App/helpers/user/phoneInput';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {openPhoneApp} from 'App/platform/openOutside';
import {orderSelector} from 'App/store/order/draft';
import {useState} from 'react';
import {useCodeForm} from './useCodeForm';
import {useOrderCode} from './useOrderCode';

/**
 * How the code reaches the user. Customers get it on their phone number. Employees get a push
 * notification, and can request a text message (`sms`) instead.
 */
type Channel = 'phone' | 'push' | 'sms';

const TITLES = {phone: undefined, push: 'Введите код подтверждения', sms: 'Введите код из СМС'};

const describe = ({isSent, isRequestingCode}: ReturnType<typeof useOrderCode>) => {
  if (isSent) {
    return 'Мы отправили код для подтверждения';
  }
  return isRequestingCode ? 'Отправляем код' : 'Код придёт';
};

const openCall = () => getInstance()?.push('OrderPhoneConfirmation');

/**
 * Page where the user enters the code that confirms the order. Employees (`isForStaff`) receive it
 * as a push notification. If a customer's number can't receive codes, offers a phone call instead.
 */
const OrderCode = ({isForStaff = false}: ScreenProps<'VerificationScreen'>['route']['params']) => {
  const phone = useAppSelector(state => orderSelector(state).contact_phone ?? '');
  const needsCall = useAppSelector(state => !isForStaff && isConfirmedByCall(orderSelector(state)));
  const code = useOrderCode({phone, needsCall, onCall: openCall});
  const [channel, setChannel] = useState<Channel>(isForStaff ? 'push' : 'phone');
  const form = useCodeForm({isForStaff, onCall: openCall});

  const changePhone = {
    title: 'Изменить телефон',
    onPress: () => getInstance()?.push('ChangeOrderPhone'),
  };
  if (needsCall) {
    return (
      <PincodeScreen
        explanation="Мы не можем отправить код на этот номер"
        links={[{title: 'Подтвердить звонком', onPress: openCall}, changePhone]}
      />
    );
  }

  const isSms = channel === 'sms';
  const askForSms = () => {
    // Ignore the press while another code is still being requested.
    if (!code.isRequestingCode) {
      setChannel('sms');
      code.request({onlyPhone: true});
    }
  };
  const links = {
    phone: [changePhone],
    push: [{title: 'Отправить код по СМС', onPress: askForSms}],
    sms: [],
  };
  return (
    <PincodeScreen
      title={TITLES[channel]}
      explanation={
        channel === 'push'
          ? 'Код придет в push-уведомлении от\u00a0приложения Velora'
          : `${describe(code)} на номер\n${formatStoredPhone(phone)}`
      }
      links={links[channel]}
      form={form}
      sentAt={code.requestedAt}
    >
      {code.hasReachedLimit ? (
        <SupportNotice />
      ) : (
        <PinCodeNotice {...code} onPress={() => code.request({onlyPhone: isSms})} />
      )}
    </PincodeScreen>
  );
};

/** Shown instead of the resend button if the user has requested too many codes. */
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

const PinCodeOrderScreen = ({route}: ScreenProps<'VerificationScreen'>) => (
  <ProtectedForm isForGuests>
    <OrderCode {...route.params} />
  </ProtectedForm>
);

export default PinCodeOrderScreen;
