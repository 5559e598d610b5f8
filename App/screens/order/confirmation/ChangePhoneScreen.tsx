import {ChangePhone} from 'App/components/pinCode/ChangePhone';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';

/**
 * Changes the phone number for the confirmation code. The page underneath then requests a code for
 * the new number.
 */
const ChangePhoneScreen = ({navigation}: ScreenProps<'ChangeOrderPhone'>) => {
  const dispatch = useAppDispatch();
  const phone = useAppSelector(state => orderSelector(state).contact_phone ?? '');
  const save = (contact_phone: string) => {
    dispatch(orderDraftActions.updateOrderData({contact_phone}));
    navigation.goBack();
  };
  return (
    <ChangePhone
      phone={phone}
      text="На этот номер мы отправим код для подтверждения заказа."
      buttonTitle="Готово"
      onSave={save}
    />
  );
};

export default ChangePhoneScreen;
