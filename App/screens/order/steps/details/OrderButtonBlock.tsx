import {PaymentButton} from 'App/components/payment/PaymentButton';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getConfirmation} from 'App/helpers/order/confirmation';
import {getOrderButtonTypeByPaymentId} from 'App/helpers/order/orders';
import type {FieldErrors} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {usePlaceOrder} from 'App/screens/order/usePlaceOrder';
import {selectDeliveryTypeById, selectReadyItems} from 'App/store/order/deliveryChoices';
import {orderSelector, selectOrderDraft} from 'App/store/order/draft';
import {getPaymentTypeId} from 'App/store/order/paymentChoices';
import type {RootState} from 'App/store/rootReducer';

const {paymentTypes, deliveryType} = Constants;

/** Who gets his order brought is asked once whether goods of earlier orders should come, too. */
const areReadyItemsOffered = (state: RootState) =>
  !!selectReadyItems(state).check_ids &&
  orderSelector(state).check_ready === undefined &&
  selectDeliveryTypeById(state)?.type !== deliveryType.pickup;

/** Leads to the page on which the buyer confirms his order. False when he needn't. */
export const openConfirmation = (state: RootState) => {
  const {errors, values} = selectOrderDraft(state);
  const confirmation = getConfirmation(errors, values);
  if (confirmation === 'call') {
    getInstance()?.push('OrderPhoneConfirmation');
  } else if (confirmation) {
    getInstance()?.push('VerificationScreen', {isForStaff: confirmation === 'push'});
  }
  return !!confirmation;
};

type OrderButtonBlockProps = {
  /** Whether the order may go out: says by itself what is missing. */
  check: () => boolean;
  /** The sum is still being worked out. */
  isSumAwaited: boolean;
  onRefused: (errors: FieldErrors) => void;
};

/** Places the order, or leads to what it has to wait for. */
export const OrderButtonBlock = ({check, isSumAwaited, onRefused}: OrderButtonBlockProps) => {
  const {getState} = useAppStore();
  const paymentTypeId = useAppSelector(getPaymentTypeId);
  const {place, isPlacing} = usePlaceOrder();
  const press = () => {
    if (!check() || openConfirmation(getState())) {
      return;
    }
    if (areReadyItemsOffered(getState())) {
      getInstance()?.push('ReadyForDeliveryItems');
      return;
    }
    // A refusal may be nothing but the wish to have the order confirmed.
    place(errors => openConfirmation(getState()) || onRefused(errors));
  };

  const getTitle = () => {
    if (isPlacing) {
      return 'Оформляем заказ';
    }
    if (isSumAwaited) {
      return 'Считаем сумму…';
    }
    return paymentTypeId === paymentTypes.instantCard ? 'Оплатить заказ' : 'Подтвердить заказ';
  };
  const type = getOrderButtonTypeByPaymentId(paymentTypeId);
  return (
    <PaymentButton
      buttonType={type}
      title={getTitle()}
      onPress={press}
      isDisabled={isSumAwaited}
      isLoading={isPlacing}
      withSetupSberPaySDK
    />
  );
};
