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

/** A press on the header copies the number. */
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
 * Leads on to what a link has meant. Whoever has just paid is thanked, as soon as the order itself says that
 * nothing is left to pay.
 */
const useLink = ({route}: OrderInfoProps, orderId: number, isPaid: boolean) => {
  const {isOpenFromOrder, referer, params} = route.params;
  // The page gets an address of its own.
  const [link] = useState(`${referer} ${params?.referer}`);
  const isToThank = isPaid && (!!isOpenFromOrder || PAID_LINK.test(link));
  useEffectWhenFocused(() => {
    if (isToThank) {
      getInstance()?.push('OrderDone', {orderId});
    }
  }, isToThank);
  const isToMissing = link.includes('itemsNotIncluded');
  useEffectWhenFocused(() => {
    if (isToMissing) {
      getInstance()?.push('ItemsNotIncluded', {orderID: orderId});
    }
  }, isToMissing);
};

/** Whoever pays an order may come back by any way: the page follows as soon as the server has the money. */
const PaymentWatch = ({orderId}: {orderId: number}) => {
  useInvoices(orderId);
  return null;
};

const isNotice = ({component}: BlockRecord) => component === 'Notice';

const OrderInfo = ({orderId, ...props}: OrderInfoProps & {orderId: number}) => {
  const changes = useAppSelector(selectOrderRevision);
  const dispatch = useAppDispatch();
  const {page: answer, button} = extractButton(useBlockPage({name: 'OrderInfo', orderId}, changes));
  // The code that it is collected with stands above all else.
  const loadCodes = () => dispatch(pickupCodeActions.getQROrdersRequest());
  useEffectWhenFocused(loadCodes, orderId, changes);
  const areCodesKnown = useAppSelector(({pickupCode}) => !!pickupCode.orders);
  const [isDrawn] = useWaitForParts(!!answer.blocks, areCodesKnown);
  const page = {
    ...answer,
    blocks: isDrawn ? answer.blocks : undefined,
    /** The order may have come to its pickup point meanwhile. */
    load: () => {
      loadCodes();
      return answer.load();
    },
  };
  const {navigation, route} = props;
  /** Back to where the buyer came from, or else to his orders. */
  const leave = () => (route.params.isOrderHistory ? navigation.goBack() : openOrders());
  useBackHandler(navigation, leave);
  useHeader(props, page, orderId);
  useLink(props, orderId, !!page.blocks && button?.action !== 'orderPay');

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
  // Beside the code that the buyer tells at a counter stands a notice, which explains it.
  const explained = page.blocks
    ?.map(({props: group}) => toRecords(group?.components)?.[1] as BlockRecord | undefined)
    .filter(second => second && isNotice(second));
  const getHostProps = (record: BlockRecord) => {
    if (record.component === 'OrderQRCode') {
      return {orderID: orderId, isAskedFor: true};
    }
    return explained?.includes(record) ? {showModal: true} : undefined;
  };
  return (
    <View style={ApplicationStyles.flex}>
      <BlockPage page={page} getHostProps={getHostProps} testID="orderInfoScreen" />
      {button?.action === 'orderPay' && <PaymentWatch orderId={orderId} />}
      {button && <OrderButtons orderId={orderId} button={button} />}
    </View>
  );
};

/** One placed order, as the server shows it, with all that can be done to it. */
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
