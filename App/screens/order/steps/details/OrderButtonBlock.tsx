import {PaymentButton} from 'App/components/payment/PaymentButton';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getOrderButtonTypeByPaymentId} from 'App/helpers/order/orders';
import {getInstance} from 'App/navigation/navigationHandle';
import {openConfirmation} from 'App/navigation/openConfirmation';
import {usePlaceOrder} from 'App/screens/order/usePlaceOrder';
import {CHECKING_ORDER} from 'App/screens/order/usePlaceOrderButton';
import {selectDeliveryTypeById, selectReadyItems} from 'App/store/order/deliveryChoices';
import {selectOrderDraft} from 'App/store/order/draft';
import {getPaymentTypeId} from 'App/store/order/paymentChoices';
import {placingActions} from 'App/store/order/placing';
import {selectOrderSum} from 'App/store/order/totals';
import {selectOrder} from 'App/store/order/wholeOrder';
import type {RootState} from 'App/store/rootReducer';

const {paymentTypes, deliveryType} = Constants;

/**
 * Whether to ask if items of earlier orders should be delivered, too. The user is asked only once
 * for each choice of a delivery service, and not for pickup points.
 */
const shouldOfferReadyItems = (state: RootState) => {
  const {canDeliveryReadyItems, check_ready} = selectOrder(state);
  return (
    !!canDeliveryReadyItems &&
    !!selectReadyItems(state).check_ids &&
    check_ready === undefined &&
    selectDeliveryTypeById(state)?.type !== deliveryType.pickup
  );
};

type OrderButtonBlockProps = {
  /** Whether the user has given the required consents. If not, this also shows the error. */
  checkAgreements: () => boolean;
  isSumPending: boolean;
};

/**
 * Button that places the order. If the user first has to confirm the order or to decide about items
 * of earlier orders, opens the page for that instead.
 */
export const OrderButtonBlock = ({checkAgreements, isSumPending}: OrderButtonBlockProps) => {
  const {dispatch, getState} = useAppStore();
  const paymentTypeId = useAppSelector(getPaymentTypeId);
  const {place, isPlacing} = usePlaceOrder();
  const isLooking = useAppSelector(({order}) => order.placing === 'looking');
  const press = () => {
    if (!checkAgreements()) {
      return;
    }
    const state = getState();
    // Store what the user sees now, so that `usePlaceOrder` notices later changes.
    dispatch(placingActions.orderPressed(selectOrder(state), selectOrderSum(state)));
    if (openConfirmation(selectOrderDraft(state))) {
      return;
    }
    if (shouldOfferReadyItems(state)) {
      getInstance()?.push('ReadyForDeliveryItems');
    } else {
      place();
    }
  };

  const getTitle = () => {
    if (isLooking) {
      return CHECKING_ORDER;
    }
    if (isPlacing) {
      return 'Оформляем заказ';
    }
    if (isSumPending) {
      return 'Считаем сумму…';
    }
    return paymentTypeId === paymentTypes.instantCard ? 'Оплатить заказ' : 'Подтвердить заказ';
  };
  // While the app checks whether the order was placed, use the default button, because its title
  // can say so. The buttons of payment services have no title.
  const type = isLooking ? 'default' : getOrderButtonTypeByPaymentId(paymentTypeId);
  const hasTitle = type === 'default';
  return (
    <PaymentButton
      buttonType={type}
      title={getTitle()}
      onPress={press}
      isDisabled={isSumPending || (hasTitle && isPlacing)}
      isLoading={!hasTitle && isPlacing}
      withSetupSberPaySDK
    />
  );
};
