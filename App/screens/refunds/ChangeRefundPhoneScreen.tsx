import {ChangePhone} from 'App/components/pinCode/ChangePhone';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {refundFormActions, selectRefundPhone} from 'App/store/order/refundForm';

/** Changes the phone number that receives the confirmation code for a refund. */
const ChangeRefundPhoneScreen = ({navigation}: ScreenProps<'ChangeRefundPhone'>) => {
  const dispatch = useAppDispatch();
  const savedPhone = useAppSelector(selectRefundPhone);
  const change = (phone: string, reply: FormCallbacks<void>) => {
    if (phone === savedPhone) {
      reply.onSuccess?.();
    } else {
      dispatch(refundFormActions.refundUpdatePhone({phone, ...reply}));
    }
  };
  return (
    <ChangePhone
      phone={savedPhone}
      text="На этот номер мы отправим смс-код для подтверждения"
      buttonTitle="Сохранить"
      send={change}
      onSave={navigation.goBack}
    />
  );
};

export default ChangeRefundPhoneScreen;
