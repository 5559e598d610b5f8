import {type AgreementsHandle, NewAgreements} from 'App/components/agreements/NewAgreements';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useOnValidationError} from 'App/components/forms/useOnValidationError';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import {getConfirmation} from 'App/helpers/order/confirmation';
import {selectIsDeliveryPending} from 'App/store/order/chosenDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {selectPaymentById} from 'App/store/order/paymentChoices';
import {selectIsPlacing, selectPlacedOrder} from 'App/store/order/placing';
import {selectOrderSum} from 'App/store/order/totals';
import {selectIsCommentOffered, selectOrder} from 'App/store/order/wholeOrder';
import {MISSING_CONSENT} from 'App/store/user/signUp';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {type ScrollView, StyleSheet, View} from 'react-native';
import {BottomBar} from './BottomBar';
import {CheckoutPage} from './CheckoutPage';
import {isForOrganizer} from './checkoutSteps';
import {BonusPanel} from './details/BonusPanel';
import {InfoBlock} from './details/InfoBlock';
import {OrderButtonBlock} from './details/OrderButtonBlock';
import {OrderCommentBlock} from './details/OrderCommentBlock';
import {OrderErrorList} from './details/OrderErrorList';
import {PlacedOrderFlow} from './details/PlacedOrderFlow';
import {PromoCode} from './details/PromoCode';
import {TotalValueBlockOrderStep} from './details/TotalValueBlockOrderStep';
import {useBonus} from './details/useBonus';
import {useHandleOrderErrors} from './details/useHandleOrderErrors';
import {usePaymentTypes} from './usePaymentTypes';

const DetailsStep = () => {
  const dispatch = useAppDispatch();
  const {delivery, summary} = usePaymentTypes();
  const bonus = useBonus();
  const refresh = () => {
    summary.refresh();
    bonus.refresh();
  };
  useOnScreenFocus(refresh);
  useOnForeground(bonus.refresh);
  const isDeliveryPending = useAppSelector(selectIsDeliveryPending);
  const hasDeliveryFailed = isDeliveryPending && delivery.hasFailed;
  const isPlacing = useAppSelector(selectIsPlacing);
  const refreshRefused = useEffectEvent(refresh);
  useEffect(() => {
    // Whatever the order was refused for may have changed its sum.
    if (!isPlacing) {
      refreshRefused();
    }
  }, [isPlacing]);
  const sum = useAppSelector(selectOrderSum);
  const isSumAwaited =
    sum === undefined || summary.isLoading || bonus.isAwaited || isDeliveryPending;
  // The bonuses would push what stands below them away from under the finger. Nothing is ordered before they are known.
  const [isWhole, setIsWhole] = useState(false);
  if (!isWhole && (bonus.offer || !isSumAwaited)) {
    setIsWhole(true);
  }
  const draft = useAppSelector(selectOrderDraft);
  const order = useAppSelector(selectOrder);
  const postPaymentId = useAppSelector(selectPaymentById)?.postPaymentId;
  const hasComment = useAppSelector(selectIsCommentOffered);

  // Goods of earlier orders may come with this one.
  const {canDeliveryReadyItems} = order;
  useEffect(() => {
    if (canDeliveryReadyItems) {
      dispatch(deliveryActions.readyForDeliveryItemsRequest());
    }
  }, [dispatch, canDeliveryReadyItems]);

  const showOrderErrors = useHandleOrderErrors();
  const scroll = useRef<ScrollView>(null);
  useOnValidationError(draft, () => {
    if (!getConfirmation(draft.errors, order)) {
      scroll.current?.scrollTo({y: 0});
      showOrderErrors(draft.errors);
    }
  });
  const agreements = useRef<AgreementsHandle>(null);
  const [isConsentMissing, setIsConsentMissing] = useState(false);
  const check = () => {
    const isMissing = agreements.current?.checkErrors() ?? true;
    if (isMissing) {
      scroll.current?.scrollToEnd();
    }
    return !isMissing;
  };

  const getRetry = () => {
    if (hasDeliveryFailed) {
      return {title: 'Обновить доставку', onPress: delivery.load};
    }
    return summary.hasFailed ? {title: 'Обновить сумму', onPress: summary.load} : undefined;
  };
  const retry = getRetry();
  return (
    <CheckoutPage
      step="details"
      isAsking={isPlacing}
      scroll={scroll}
      message={isConsentMissing ? MISSING_CONSENT : undefined}
      aboveButton={!!postPaymentId && <BottomBar postPaymentId={postPaymentId} />}
      footer={
        retry ? (
          <Button type="primaryM" {...retry} />
        ) : (
          <OrderButtonBlock check={check} isSumAwaited={isSumAwaited} />
        )
      }
      testID="orderDetailsScreen"
    >
      <OrderErrorList />
      {hasDeliveryFailed && (
        <RetryLine text="Не удалось обновить дату и стоимость доставки." onPress={delivery.load} />
      )}
      <InfoBlock />
      <TotalValueBlockOrderStep {...summary} />
      {!isForOrganizer(order) && <PromoCode orderSum={sum} />}
      {bonus.offer && <BonusPanel offer={bonus.offer} />}
      <View style={isWhole ? styles.end : styles.held}>
        {hasComment && <OrderCommentBlock />}
        <NewAgreements
          ref={agreements}
          screen="order"
          given={order.agreements}
          onPress={given => dispatch(orderDraftActions.updateOrderData({agreements: given}))}
          onMissing={setIsConsentMissing}
        />
      </View>
    </CheckoutPage>
  );
};

/** The last look at an order before it is placed, and what follows it then. */
const OrderDetailsStepScreen = () => {
  const placed = useAppSelector(selectPlacedOrder);
  return placed ? (
    <PlacedOrderFlow order={placed} />
  ) : (
    <ProtectedForm isForGuests>
      <DetailsStep />
    </ProtectedForm>
  );
};

export default OrderDetailsStepScreen;

const styles = StyleSheet.create({end: {gap: 24}, held: {display: 'none'}});
