import {InfoButton} from 'App/components/payment/InfoButton';
import {Switch} from 'App/components/ui/buttons/Switch';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {orderDraftActions} from 'App/store/order/draft';
import {selectPayment} from 'App/store/order/paymentChoices';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

const TITLE = 'Оплата после получения';

/**
 * Lets the user pay after receipt with the same payment method. For the server, this is a separate
 * method with the id `postPaymentId`.
 */
export const BottomBar = ({postPaymentId}: {postPaymentId: number}) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const isLater = useAppSelector(state => !!selectPayment(state).postPaymentId);
  const explain = () =>
    dispatch(
      stuffActions.showSwipeModal('Text', {
        titleModal: 'Есть постоплата',
        text: 'При\u00a0выборе постоплаты первый платёж будет списан после\u00a0получения заказа',
        textStyles: styles.explanation,
      }),
    );
  return (
    <View style={styles.bar}>
      <Switch
        value={isLater}
        onValueChange={isOn =>
          dispatch(orderDraftActions.updateOrderData({postPaymentId: isOn ? postPaymentId : null}))
        }
        accessibilityLabel={TITLE}
      />
      <FText style={styles.text}>{TITLE}</FText>
      <InfoButton onPress={explain} color={theme.textSecondary} />
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 24, marginBottom: 16},
  text: {...Fonts.type.bold16, color: theme.text},
  explanation: {textAlign: 'center'},
}));
