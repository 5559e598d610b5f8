import {type AgreementsHandle, NewAgreements} from 'App/components/agreements/NewAgreements';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useLastKnown} from 'App/components/forms/useLastKnown';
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
import {type Ref, type RefObject, useEffect, useEffectEvent, useRef, useState} from 'react';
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

const useTotal = (isPlacing: boolean) => {
  const {delivery, summary} = usePaymentTypes();
  const bonus = useBonus();
  const refresh = () => {
    summary.refresh();
    bonus.refresh();
  };
  useOnScreenFocus(refresh);
  // `usePaymentTypes` already refreshes the total when the user returns to the app.
  useOnForeground(bonus.refresh);
  const refreshAfterRejection = useEffectEvent(refresh);
  useEffect(() => {
    // Refresh the total after a rejected order, because the reason for the rejection may have
    // changed it.
    if (!isPlacing) {
      refreshAfterRejection();
    }
  }, [isPlacing]);
  return {delivery, summary, bonus};
};

/** Loads the items of earlier orders that can be delivered with this one. */
const useLoadReadyItems = ({canDeliveryReadyItems}: ReturnType<typeof selectOrder>) => {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (canDeliveryReadyItems) {
      dispatch(deliveryActions.readyForDeliveryItemsRequest());
    }
  }, [dispatch, canDeliveryReadyItems]);
};

/**
 * Each time the server rejects the order, scrolls to the errors at the top and reports them. Does
 * nothing if the server only requests a confirmation, because the page for it opens then.
 */
const useShowRejection = (scroll: RefObject<ScrollView | null>) => {
  const draft = useAppSelector(selectOrderDraft);
  const order = useAppSelector(selectOrder);
  const showOrderErrors = useHandleOrderErrors();
  useOnValidationError(draft, () => {
    if (!getConfirmation(draft.errors, order)) {
      scroll.current?.scrollTo({y: 0});
      showOrderErrors(draft.errors);
    }
  });
};

type CommentAndAgreementsProps = {
  ref: Ref<AgreementsHandle>;
  /** Whether the content above has loaded. */
  isReady: boolean;
  onMissing: (isConsentMissing: boolean) => void;
};

const CommentAndAgreements = ({ref, isReady, onMissing}: CommentAndAgreementsProps) => {
  const dispatch = useAppDispatch();
  const {agreements} = useAppSelector(selectOrder);
  const hasComment = useAppSelector(selectIsCommentOffered);
  // Stay hidden until the content above has loaded. Otherwise this content would move under the
  // user's finger. Once visible, it stays visible.
  const isVisible = useLastKnown(isReady);
  return (
    <View style={isVisible ? styles.end : styles.hidden}>
      {hasComment && <OrderCommentBlock />}
      <NewAgreements
        ref={ref}
        screen="order"
        checkedConsents={agreements}
        onPress={given => dispatch(orderDraftActions.updateOrderData({agreements: given}))}
        onMissing={onMissing}
      />
    </View>
  );
};

const DetailsStep = () => {
  const order = useAppSelector(selectOrder);
  const postPaymentId = useAppSelector(selectPaymentById)?.postPaymentId;
  const isPlacing = useAppSelector(selectIsPlacing);
  const {delivery, summary, bonus} = useTotal(isPlacing);
  useLoadReadyItems(order);

  const isDeliveryPending = useAppSelector(selectIsDeliveryPending);
  const hasDeliveryFailed = isDeliveryPending && delivery.hasFailed;
  const sum = useAppSelector(selectOrderSum);
  const isSumPending =
    sum === undefined || summary.isLoading || bonus.isPending || isDeliveryPending;

  const scroll = useRef<ScrollView>(null);
  useShowRejection(scroll);
  const agreements = useRef<AgreementsHandle>(null);
  const [isConsentMissing, setIsConsentMissing] = useState(false);
  const checkAgreements = () => {
    const isMissing = agreements.current?.checkErrors() ?? true;
    if (isMissing) {
      scroll.current?.scrollToEnd();
    }
    return !isMissing;
  };

  const getButton = () => {
    if (hasDeliveryFailed) {
      return <Button type="primaryM" title="Обновить доставку" onPress={delivery.load} />;
    }
    if (summary.hasFailed) {
      return <Button type="primaryM" title="Обновить сумму" onPress={summary.load} />;
    }
    return <OrderButtonBlock checkAgreements={checkAgreements} isSumPending={isSumPending} />;
  };
  return (
    <CheckoutPage
      step="details"
      isLoading={isPlacing}
      scroll={scroll}
      message={isConsentMissing ? MISSING_CONSENT : undefined}
      aboveButton={!!postPaymentId && <BottomBar postPaymentId={postPaymentId} />}
      footer={getButton()}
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
      <CommentAndAgreements
        ref={agreements}
        isReady={!!bonus.offer || !isSumPending}
        onMissing={setIsConsentMissing}
      />
    </CheckoutPage>
  );
};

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

const styles = StyleSheet.create({end: {gap: 24}, hidden: {display: 'none'}});
