import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {useEffect} from 'react';
import {View} from 'react-native';

const ORDER = {title: 'Хотите отменить заказ?', button: 'Отменить заказ'};
const CHECK = {title: 'Хотите удалить счёт?', button: 'Отменить счёт'};

const Cancellation = ({navigation, route}: ScreenProps<'OrderCancel'>) => {
  const {orderID, checkID, buttonTitle} = route.params;
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const texts = orderID ? ORDER : CHECK;
  const title = route.params.title || texts.title;
  useEffect(() => navigation.setParams({title}), [navigation, title]);

  const {message, button, isSending} = useForm({
    initial: {},
    send: (_values, reply) => {
      if (orderID) {
        dispatch(
          placedOrderActions.cancelOrderRequest({orderID, reasons: [], comment: '', ...reply}),
        );
      } else if (checkID) {
        dispatch(placedOrderActions.cancelCheckRequest({checkID, ...reply}));
      }
    },
    onSuccess: () => {
      navigation.goBack();
      // Also close the page of the cancelled invoice.
      if (getInstance()?.getCurrentRoute()?.name === 'Check') {
        getInstance()?.goBack();
      }
    },
    failureAfterLeaving: {message: orderID ? 'Заказ не отменён' : 'Счёт не отменён'},
  });
  return (
    <FormPage testID="cancelScreen">
      <FText style={{...Fonts.type.base14, color: theme.textSecondary}}>
        После подтверждения с вами свяжется менеджер, чтобы задать пару вопросов.
      </FText>
      <View style={{gap: 12}}>
        <FormMessage message={message} />
        <Button
          title={buttonTitle || texts.button}
          {...button}
          disabled={button.disabled || !(orderID || checkID)}
          testID="confirmButton"
        />
        <Button
          type="secondaryS"
          title="Вернуться"
          onPress={navigation.goBack}
          disabled={isSending}
          testID="abortButton"
        />
      </View>
    </FormPage>
  );
};

/** Asks for confirmation before an order or an invoice is cancelled. */
const CancelScreen = (props: ScreenProps<'OrderCancel'>) => (
  <ProtectedForm>
    <Cancellation {...props} />
  </ProtectedForm>
);

export default CancelScreen;
