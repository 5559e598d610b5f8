import type {DeliveryCategory} from 'App/api/records/delivery';
import type {JPPurchase} from 'App/api/records/jp';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useLastKnown} from 'App/components/forms/useLastKnown';
import {InfoCircle} from 'App/components/icons';
import {usePurchase} from 'App/components/jp/usePurchase';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {getOrderData} from 'App/helpers/order/orders';
import {toText} from 'App/helpers/server/coerce';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {CheckoutPage} from 'App/screens/order/steps/CheckoutPage';
import {useCheckoutStep} from 'App/screens/order/steps/useCheckoutStep';
import {daDataActions} from 'App/store/daData';
import {toSelectedIds} from 'App/store/jp';
import {selectCityLabel, selectedCity} from 'App/store/location';
import {
  orderDraftActions,
  selectHasSignedInAtCheckout,
  selectOrderDraft,
} from 'App/store/order/draft';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser, selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {type ScrollView, StyleSheet} from 'react-native';
import {CityRow} from './CityRow';
import {DatesBlock} from './DatesBlock';
import {TypesBlock} from './TypesBlock';
import {useChosenDelivery} from './useChosenDelivery';
import {useCityChange} from './useCityChange';
import {useDeliveryMethods, useSyncDeliveryChoice} from './useDeliveryMethods';

const SKELETON_CARDS = [0, 1, 2];

/**
 * Preloads the map screens, because a map takes longer to load than the user should wait after a
 * press.
 */
const usePrepareMaps = () =>
  useEffect(() => {
    getInstance()?.prepare('DeliveriesMapScreen');
    getInstance()?.prepare('MapAddress');
  }, []);

/**
 * Returns the ref for a scroll view that scrolls to the top each time the server rejects the
 * selected delivery.
 */
const useScrollToError = ({errors, refusals}: ReturnType<typeof selectOrderDraft>) => {
  const scroll = useRef<ScrollView>(null);
  const isDeliveryRejected = !!(errors.deliveryTypeId ?? errors.jp_purchase_id);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each rejection
  useEffect(() => {
    if (isDeliveryRejected) {
      scroll.current?.scrollTo({y: 0, animated: true});
    }
  }, [isDeliveryRejected, refusals]);
  return scroll;
};

const getMissingChoice = ({
  categories,
  isPriceStale,
  isDeliverySelected,
}: {
  categories?: DeliveryCategory[] | null;
  isPriceStale: boolean;
  isDeliverySelected: boolean;
}) => {
  if (!categories) {
    return undefined;
  }
  if (isPriceStale) {
    return 'Обновите стоимость доставки, чтобы продолжить';
  }
  if (isDeliverySelected) {
    return undefined;
  }
  return categories.length
    ? 'Выберите, как доставить заказ'
    : 'Сюда этот заказ не доставляем. Измените город или состав заказа';
};

const DeliveryStep = () => {
  const push = usePushOnce();
  const theme = useTheme();
  const {next, isSending} = useCheckoutStep('delivery');
  const {categories, isPending, hasFailed, load} = useDeliveryMethods();
  useSyncDeliveryChoice();
  useCityChange();
  const delivery = useChosenDelivery();
  const hasDeliveryService = !!delivery.deliveryService;
  usePrepareMaps();
  const {name} = useAppSelector(selectedCity);
  const isCityPending = !useAppSelector(selectCityLabel);
  const notice = toText(useAppSelector(appManifestSelector)?.orderNotice);
  const draft = useAppSelector(selectOrderDraft);
  const scroll = useScrollToError(draft);
  const {deliveryTypeId, jp_purchase_id} = draft.values;
  return (
    <CheckoutPage
      step="delivery"
      title={Constants.nextStepText.info}
      onNext={next}
      isLoading={isSending || isPending}
      missing={getMissingChoice({
        categories,
        isPriceStale: hasFailed && deliveryTypeId !== undefined,
        isDeliverySelected: hasDeliveryService || !!jp_purchase_id,
      })}
      message={toMessage(draft.errors.error)}
      failure={hasFailed && !categories ? {onPress: load} : undefined}
      scroll={scroll}
      testID="orderDeliveryScreen"
    >
      <CityRow cityName={name} isPending={isCityPending} onPress={() => push('CityList')} />
      {!!notice && (
        <Notice text={notice} svg={<InfoCircle isSmall color={theme.text} />} withoutTouchableSvg />
      )}
      {hasFailed && (
        <RetryLine text="Не удалось обновить способы и стоимость доставки." onPress={load} />
      )}
      {categories ? (
        <TypesBlock categories={categories} />
      ) : (
        SKELETON_CARDS.map(card => <SkeletonUnit key={card} height={96} style={styles.card} />)
      )}
      {!!categories && hasDeliveryService && delivery.offer.variants.length > 0 && (
        <DatesBlock delivery={delivery} />
      )}
    </CheckoutPage>
  );
};

const useNewDraft = (purchase?: JPPurchase) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const [hasStarted, setHasStarted] = useState(false);
  const start = useEffectEvent(() => {
    const state = getState();
    const order = getOrderData(selectUser(state), purchase);
    dispatch(orderDraftActions.createOrderData(order));
    setHasStarted(true);
  });
  useEffect(() => {
    start();
    return () => {
      dispatch(orderDraftActions.checkoutClosed());
      dispatch(daDataActions.clearSuggestions());
      // The server stores the promo code, so delete it, unless its order has been placed or is
      // being placed.
      const {draft, placing, placedOrder} = getState().order;
      if (draft.values.promo_code && !placing && !placedOrder) {
        dispatch(orderDraftActions.deletePromoCode());
      }
    };
  }, [dispatch, getState]);
  return hasStarted;
};

/** Returns to the cart if a sign-in has changed it, because the user hasn't seen it yet. */
const useLeaveForUnseenCart = (purchase?: JPPurchase) => {
  const {getState} = useAppStore();
  const userId = useAppSelector(selectUserID);
  const [initialUserId] = useState(userId);
  const hasUserChanged = !!initialUserId && !!userId && userId !== initialUserId;
  // Whether the user had just signed in when the checkout opened, and their new cart was still
  // loading.
  const [wasCartPending] = useState(!purchase && getState().cart.guestCount !== undefined);
  const isCartUnseen =
    useAppSelector(selectHasSignedInAtCheckout) || hasUserChanged || wasCartPending;
  useEffect(() => {
    if (isCartUnseen) {
      // Wait until the sign-in pages have closed.
      const timer = setTimeout(openCart);
      return () => clearTimeout(timer);
    }
  }, [isCartUnseen]);
};

const NewOrder = ({purchase}: {purchase?: JPPurchase}) => {
  const hasStarted = useNewDraft(purchase);
  useLeaveForUnseenCart(purchase);
  return (
    hasStarted && (
      <ProtectedForm isForGuests>
        <DeliveryStep />
      </ProtectedForm>
    )
  );
};

/**
 * Order of a joint purchase, with the requests that the organiser has selected. If there are none,
 * returns to the page of the joint purchase.
 */
const PurchaseOrder = () => {
  const dispatch = useAppDispatch();
  const {purchaseId, purchase, hasFailed, load} = usePurchase();
  const jp_requests = toSelectedIds(purchase).join();
  useEffect(() => {
    // Participants may withdraw their requests during the checkout. Order the others.
    if (jp_requests) {
      dispatch(orderDraftActions.updateOrderData({jp_requests}));
    }
  }, [dispatch, jp_requests]);

  // Keep the purchase, because the server clears the selected requests once the order is placed.
  const [orderedPurchase, setOrderedPurchase] = useState<JPPurchase>();
  if (jp_requests && !orderedPurchase) {
    setOrderedPurchase(purchase);
  }
  // An organiser without an active purchase has nothing to load.
  const isLoaded = !purchaseId || !!purchase;
  const hasNothingToOrder = isLoaded && !orderedPurchase;
  useEffectWhenFocused(() => {
    if (hasNothingToOrder) {
      getInstance()?.popTo('JP', {screen: 'JPMain'});
    }
  }, hasNothingToOrder);

  if (orderedPurchase) {
    return <NewOrder purchase={orderedPurchase} />;
  }
  return hasFailed && !isLoaded ? <RetryButton onPress={load} /> : <Loader />;
};

/**
 * Whether the app knows if the user is signed in. The checkout waits for this, because the order of
 * a signed-in user would otherwise count as a guest's.
 */
const useIsUserKnown = () =>
  useLastKnown(useAppSelector(({user}) => !!user.user || !user.fetching));

const OrderDeliveryStepScreen = ({route}: ScreenProps<'OrderSteps'>) => {
  const isUserKnown = useIsUserKnown();
  if (!isUserKnown) {
    return <Loader style={ApplicationStyles.flex} />;
  }
  return route.params.isPurchase ? <PurchaseOrder /> : <NewOrder />;
};

export default OrderDeliveryStepScreen;

const styles = StyleSheet.create({card: {...FIXED_SIZE, marginTop: 0, borderRadius: 8}});
