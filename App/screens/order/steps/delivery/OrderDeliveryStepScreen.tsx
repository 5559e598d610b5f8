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
import {orderDraftActions, selectIsCartUnseen, selectOrderDraft} from 'App/store/order/draft';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser, selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {type ScrollView, StyleSheet} from 'react-native';
import {CityRow} from './CityRow';
import {DatesBlock} from './DatesBlock';
import {TypesBlock} from './TypesBlock';
import {useCityChange} from './useCityChange';
import {useDeliveryOffer, useSyncDeliveryChoice} from './useDeliveryOffer';
import {useShipments} from './useShipments';

const CARDS = [0, 1, 2];

const DeliveryStep = () => {
  const push = usePushOnce();
  const {next, isAsking} = useCheckoutStep('delivery');
  const {categories, isPending, hasFailed, load} = useDeliveryOffer();
  useSyncDeliveryChoice();
  useCityChange();
  const shipments = useShipments();
  useEffect(() => {
    // A map takes longer to load than a press should.
    getInstance()?.prepare('DeliveriesMapScreen');
    getInstance()?.prepare('MapAddress');
  }, []);
  const {name} = useAppSelector(selectedCity);
  const isCityAwaited = !useAppSelector(selectCityLabel);
  const notice = toText(useAppSelector(appManifestSelector)?.orderNotice);
  const {values, errors, refusals} = useAppSelector(selectOrderDraft);
  const theme = useTheme();
  const scroll = useRef<ScrollView>(null);
  const isRefused = !!(errors.deliveryTypeId ?? errors.jp_purchase_id);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each refusal
  useEffect(() => {
    if (isRefused) {
      scroll.current?.scrollTo({y: 0, animated: true});
    }
  }, [isRefused, refusals]);
  const isChosen = !!shipments.service || !!values.jp_purchase_id;

  const getMissing = () => {
    if (categories && hasFailed && values.deliveryTypeId !== undefined) {
      return 'Обновите стоимость доставки, чтобы продолжить';
    }
    if (!categories || isChosen) {
      return undefined;
    }
    return categories.length ? 'Выберите, как доставить заказ' : 'Сюда этот заказ не доставить';
  };
  return (
    <CheckoutPage
      step="delivery"
      title={Constants.nextStepText.info}
      onNext={next}
      isAsking={isAsking || isPending}
      missing={getMissing()}
      message={toMessage(errors.error)}
      failure={hasFailed && !categories ? {onPress: load} : undefined}
      scroll={scroll}
      testID="orderDeliveryScreen"
    >
      <CityRow cityName={name} isAwaited={isCityAwaited} onPress={() => push('CityList')} />
      {!!notice && (
        <Notice text={notice} svg={<InfoCircle isSmall color={theme.text} />} withoutTouchableSvg />
      )}
      {hasFailed && (
        <RetryLine text="Не удалось обновить способы и стоимость доставки." onPress={load} />
      )}
      {categories ? (
        <TypesBlock categories={categories} />
      ) : (
        CARDS.map(card => <SkeletonUnit key={card} height={96} style={styles.card} />)
      )}
      {!!categories && !!shipments.service && shipments.offer.variants.length > 0 && (
        <DatesBlock shipments={shipments} />
      )}
    </CheckoutPage>
  );
};

/** The order that the checkout fills in begins each time when this opens. */
const useNewOrder = (purchase?: JPPurchase) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const [isBegun, setIsBegun] = useState(false);
  const begin = useEffectEvent(() => {
    const state = getState();
    const order = getOrderData(selectUser(state), purchase);
    dispatch(orderDraftActions.createOrderData(order));
    setIsBegun(true);
  });
  useEffect(() => {
    begin();
    return () => {
      dispatch(orderDraftActions.checkoutClosed());
      dispatch(daDataActions.clearSuggestions());
      // A promo code belongs to one checkout, or to its order, which may still be on its way.
      const {draft, placing, placedOrder} = getState().order;
      if (draft.values.promo_code && !placing && !placedOrder) {
        dispatch(orderDraftActions.deletePromoCode());
      }
    };
  }, [dispatch, getState]);

  const buyerId = useAppSelector(selectUserID);
  const [beganBy] = useState(buyerId);
  const isCartOfAnother = !!beganBy && !!buyerId && buyerId !== beganBy;
  // He has signed in on his way here, and the cart that he has now isn't there yet.
  const [isCartAwaited] = useState(!purchase && getState().cart.guestCount !== undefined);
  const isCartUnseen = useAppSelector(selectIsCartUnseen) || isCartOfAnother || isCartAwaited;
  useEffect(() => {
    if (isCartUnseen) {
      // The pages on which he has signed in close by themselves first.
      const timer = setTimeout(openCart);
      return () => clearTimeout(timer);
    }
  }, [isCartUnseen]);
  return isBegun;
};

const NewOrder = ({purchase}: {purchase?: JPPurchase}) =>
  useNewOrder(purchase) && (
    <ProtectedForm isForGuests>
      <DeliveryStep />
    </ProtectedForm>
  );

/** An organiser's order, of the requests that were chosen last: the server forgets them once it is placed. */
const PurchaseOrder = () => {
  const dispatch = useAppDispatch();
  const {purchaseId, purchase, hasFailed, load} = usePurchase();
  const [ordered, setOrdered] = useState<JPPurchase>();
  const jp_requests = toSelectedIds(purchase).join();
  const hasChosen = !!jp_requests;
  if (!ordered && hasChosen) {
    setOrdered(purchase);
  }
  useEffect(() => {
    // A participant may take his request back meanwhile: the sum is that of the others.
    if (jp_requests) {
      dispatch(orderDraftActions.updateOrderData({jp_requests}));
    }
  }, [dispatch, jp_requests]);
  const isKnown = !purchaseId || !!purchase;
  const isGone = isKnown && !ordered && !hasChosen;
  useEffectWhenFocused(() => {
    if (isGone) {
      getInstance()?.popTo('JP', {screen: 'JPMain'});
    }
  }, isGone);
  if (ordered) {
    return <NewOrder purchase={ordered} />;
  }
  return hasFailed && !isKnown ? <RetryButton onPress={load} /> : <Loader />;
};

/** In a browser that is new to the shop the server says first who uses it: until then an order would pass for a guest's. */
const useIsBuyerKnown = () =>
  useLastKnown(useAppSelector(({user}) => !!user.user || !user.fetching));

/** Where the order goes, and when it comes there. */
const OrderDeliveryStepScreen = ({route}: ScreenProps<'OrderSteps'>) => {
  const isBuyerKnown = useIsBuyerKnown();
  if (!isBuyerKnown) {
    return <Loader style={ApplicationStyles.flex} />;
  }
  return route.params.isPurchase ? <PurchaseOrder /> : <NewOrder />;
};

export default OrderDeliveryStepScreen;

const styles = StyleSheet.create({card: {...FIXED_SIZE, marginTop: 0, borderRadius: 8}});
