import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {extractButton} from 'App/components/blocks/extractButton';
import {type BlockPageData, useBlockPage} from 'App/components/blocks/useBlockPage';
import {useHandler} from 'App/components/blocks/useHandler';
import {useInvoices} from 'App/components/payment/useInvoices';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useBackHandler} from 'App/helpers/hooks/useBackHandler';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import {getOrderId} from 'App/helpers/order/orderId';
import {toRecords} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {openOrders} from 'App/screens/order/openOrders';
import {selectOrderRevision} from 'App/store/order/placedOrders';
import {pickupCodeActions} from 'App/store/pickupCode';
import {selectUser} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';
import {OrderButtons} from './OrderButtons';

type OrderInfoProps = ScreenProps<'OrderInfo'>;

/**
 * Sets the title, and the link that analytics events contain (`referer`). A press on the title
 * copies the order number.
 */
const useHeader = ({navigation}: OrderInfoProps, page: BlockPageData, orderId: number) => {
  usePageTitle(navigation, page);
  const runHandler = useHandler();
  const copy = useEffectEvent(() =>
    runHandler('clipboard', {
      content: page.title.replace(/\D/g, ''),
      toastParams: {message: 'Номер заказа скопирован'},
    }),
  );
  useEffect(() => {
    navigation.setParams({referer: `/orders/${orderId}/`, handlePressTitle: () => copy()});
  }, [navigation, orderId]);
};

const PAID_LINK = /payment_was_successful(?!=(false|0))/;

/**
 * Opens the list of missing items if the link asks for it. After a payment, opens the thank-you
 * page once the loaded order has nothing left to pay.
 */
const useOpenNextPage = (
  {route}: OrderInfoProps,
  {orderId, isPaid}: {orderId: number; isPaid: boolean},
) => {
  const {isOpenFromOrder: hasJustPaid, referer, params} = route.params;
  // Remember the link that opened the page, because `useHeader` replaces the `referer` in the
  // route.
  const [link] = useState(`${referer} ${params?.referer}`);
  const isAfterPayment = !!hasJustPaid || PAID_LINK.test(link);
  const shouldThank = isAfterPayment && isPaid;
  useEffectWhenFocused(() => {
    if (shouldThank) {
      getInstance()?.push('OrderDone', {orderId});
    }
  }, shouldThank);
  const shouldShowMissing = link.includes('itemsNotIncluded');
  useEffectWhenFocused(() => {
    if (shouldShowMissing) {
      getInstance()?.push('ItemsNotIncluded', {orderID: orderId});
    }
  }, shouldShowMissing);
};

/**
 * Reloads the invoices of an unpaid order each time the user returns, because they may have paid in
 * the meantime. If they have, the order's page reloads, too.
 */
const PaymentWatch = ({orderId}: {orderId: number}) => {
  useInvoices(orderId);
  return null;
};

/** Returns the notices that explain the pickup code. Each is the second block of its group. */
const findCodeNotices = (blocks: BlockRecord[] = []) =>
  blocks
    .map(({props}) => toRecords(props?.components)?.[1] as BlockRecord | undefined)
    .filter(block => block?.component === 'Notice');

/**
 * Loads the order's page and its pickup codes. `blocks` stays undefined until the codes have
 * loaded, too, but not for long. `button` contains the buttons at the bottom of the page.
 */
const useOrderPage = (orderId: number) => {
  const orderRevision = useAppSelector(selectOrderRevision);
  const dispatch = useAppDispatch();
  const {page, button} = extractButton(useBlockPage({name: 'OrderInfo', orderId}, orderRevision));
  // The pickup code is at the top of the page, so wait for it before rendering the rest.
  const loadCodes = () => dispatch(pickupCodeActions.getQROrdersRequest());
  useEffectWhenFocused(loadCodes, orderId, orderRevision);
  const areCodesLoaded = useAppSelector(({pickupCode}) => !!pickupCode.orders);
  const [isReady] = useWaitForParts(!!page.blocks, areCodesLoaded);
  /** Also reloads the codes, because the order may have arrived at its pickup point. */
  const load = () => {
    loadCodes();
    return page.load();
  };
  return {page: {...page, blocks: isReady ? page.blocks : undefined, load}, button};
};

const OrderInfo = ({orderId, ...props}: OrderInfoProps & {orderId: number}) => {
  const {page, button} = useOrderPage(orderId);
  const {navigation, route} = props;
  const leave = () => (route.params.isOrderHistory ? navigation.goBack() : openOrders());
  useBackHandler(navigation, leave);
  useHeader(props, page, orderId);
  const isPayable = button?.action === 'orderPay';
  useOpenNextPage(props, {orderId, isPaid: !!page.blocks && !isPayable});

  if (!page.blocks && page.hasFailed) {
    return (
      <RetryButton
        onPress={page.load}
        title={page.message || undefined}
        textButton={{title: 'Перейти к заказам', onPress: leave}}
        isOnlyStub
      />
    );
  }
  const codeNotices = findCodeNotices(page.blocks);
  const getHostProps = (record: BlockRecord) => {
    if (record.component === 'OrderQRCode') {
      return {orderID: orderId, isLoadedByPage: true};
    }
    // `showModal` makes the notice's icon a button that explains the pickup code.
    return codeNotices.includes(record) ? {showModal: true} : undefined;
  };
  return (
    <View style={ApplicationStyles.flex}>
      <BlockPage page={page} getHostProps={getHostProps} testID="orderInfoScreen" />
      {isPayable && <PaymentWatch orderId={orderId} />}
      {button && <OrderButtons orderId={orderId} button={button} />}
    </View>
  );
};

const OrderInfoScreen = (props: OrderInfoProps) => {
  const isSignedIn = !!useAppSelector(selectUser);
  const orderId = getOrderId(props.route.params);
  if (!isSignedIn) {
    return (
      <EmptyData
        type="unAuthOrder"
        handleLoginPress={() => getInstance()?.navigate('SignScreens', {screen: 'Login'})}
        handleSignUpPress={() => getInstance()?.navigate('SignUp', {pageType: 'registrate'})}
      />
    );
  }
  return orderId ? <OrderInfo {...props} orderId={orderId} /> : <EmptyData type="nothingFound" />;
};

export default OrderInfoScreen;
