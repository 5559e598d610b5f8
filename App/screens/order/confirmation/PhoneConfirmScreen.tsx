import {FormPage} from 'App/components/forms/FormPage';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {formatStoredPhone} from 'App/helpers/user/phoneInput';
import {usePlaceOrder} from 'App/screens/order/usePlaceOrder';
import {usePlaceOrderButton} from 'App/screens/order/usePlaceOrderButton';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

/** Places an order that the shop confirms by phone call instead of a code. */
const PhoneConfirmScreen = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const phone = useAppSelector(state => orderSelector(state).contact_phone ?? '');
  const {place} = usePlaceOrder();
  const button = usePlaceOrderButton('Хорошо');
  const agree = () => {
    // The order contains `decline` instead of a code if the shop confirms it by phone call.
    dispatch(orderDraftActions.updateOrderData({pin_code: Constants.pinCode.decline}));
    place();
  };
  return (
    <FormPage
      testID="phoneConfirmScreen"
      footer={<Button type="primaryM" {...button} onPress={agree} testID="phoneConfirmButton" />}
    >
      <FText style={styles.text}>
        {`Мы позвоним вам на номер ${formatStoredPhone(phone)} для подтверждения заказа и сразу начнем его собирать.`}
      </FText>
    </FormPage>
  );
};

export default PhoneConfirmScreen;

const useStyles = themed(theme => ({
  text: {...Fonts.type.base16, marginTop: 56, textAlign: 'center', color: theme.text},
}));
