import type {ActualOrder} from 'App/api/records/order';
import {useSubmit} from 'App/components/forms/useSubmit';
import {EllipseImages} from 'App/components/reviews/EllipseImages';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPress} from 'App/navigation/rememberPage';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {selectIsOrderBusy} from 'App/store/order/placedOrders';
import {selectIsAtPickupPoint} from 'App/store/pickupCode';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {PickupCodeButton} from './PickupCode';

const PHOTO_SIZE = 40;

/** Pays the order. If there are other payment methods, offers them first. */
const PayButton = ({order: {id, total_cost}}: {order: ActualOrder}) => {
  const dispatch = useAppDispatch();
  const isBusy = useAppSelector(state => selectIsOrderBusy(state, id));
  const {send, isSending} = useSubmit({responseAfterLeaving: 'dropped'});
  const pay = () => dispatch(stuffActions.handlerAction('orderPay', {orderId: id}));
  const offerMethods = () =>
    dispatch(
      stuffActions.showSwipeModal('ChangePayment', {
        orderId: id,
        total: total_cost,
        withButton: true,
        titleModal: 'Способ оплаты',
      }),
    );
  const press = () => {
    // Ignore this press if the user has pressed the button of another order since.
    const isLastPress = rememberPress(`pay ${id}`);
    const runIfLast = (run: () => void) => isLastPress() && run();
    send<{canChange: boolean}>(
      reply => dispatch(paymentInvoiceActions.getPaymentsAndTypesRequest({orderId: id, ...reply})),
      {
        onSuccess: ({canChange}) => runIfLast(canChange ? offerMethods : pay),
        // Start the payment even if the request fails: the payment page shows the error and lets
        // the user retry.
        onFailure: () => runIfLast(pay),
      },
    );
  };
  return (
    <Button
      // Orders are paid in roubles, even if the user sees prices in another currency.
      title={`Оплатить ${formatRoubles(total_cost)}`}
      isLoading={isSending || isBusy}
      onPress={press}
    />
  );
};

/** Photos of the ordered items, and the code for collecting them. */
const Contents = ({order}: {order: ActualOrder}) => {
  const {id, item_photo_list: photos, items_photo_count: others = 0, pin_code: pin} = order;
  const styles = useStyles();
  const hasCode = useAppSelector(state => selectIsAtPickupPoint(state, id));
  return (
    <View style={styles.contents}>
      <View style={styles.texts}>
        <EllipseImages
          images={photos ?? []}
          size={PHOTO_SIZE}
          withAll={others > 0}
          sizeItems={others}
        />
      </View>
      {hasCode && <PickupCodeButton />}
      {!hasCode && !!pin && (
        <View style={styles.pin}>
          <FText style={styles.pinCaption}>Пин-код</FText>
          <FText style={styles.pinCode}>{pin}</FText>
        </View>
      )}
    </View>
  );
};

type AvailableOrderItemProps = {
  order: ActualOrder;
  /** Shows all content in one line. */
  isRow?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Card of a current order, with a payment button or the code for collecting it. */
export const AvailableOrderItem = ({order, isRow, style}: AvailableOrderItemProps) => {
  const {id, title, type_name, status_color, status_color_dark} = order;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const color = (isDarkMode && status_color_dark) || status_color;
  const open = () =>
    getInstance()?.navigate('OrderInfo', {
      screen: 'OrderInfo',
      params: {
        title: `${type_name || 'Заказ'} № ${id}`,
        orderID: id,
        isOrderHistory: true,
        pageType: 'active_orders',
      },
    });
  return (
    <View style={[styles.card, isRow && styles.row, style]} testID={`actualOrder-${id}`}>
      {/* Behind the other buttons, because a button must not contain another one. */}
      <TouchableOpacity
        style={StyleSheet.absoluteFill}
        onPress={open}
        accessibilityRole="button"
        accessibilityLabel={`${title}: ${order.delivery_info}`}
      />
      <View style={[styles.texts, isRow && styles.beside]} aria-hidden>
        <FText style={[styles.state, !!color && {color}]}>{order.delivery_info}</FText>
        <FText style={styles.title}>{title}</FText>
      </View>
      <View style={[styles.lower, isRow && styles.beside]}>
        {order.need_pay ? <PayButton order={order} /> : <Contents order={order} />}
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {...getCardStyle(theme), gap: 12, padding: 16},
  row: {flexDirection: 'row', alignItems: 'center'},
  texts: {pointerEvents: 'none'},
  beside: {flex: 1},
  state: {...Fonts.type.bold16, color: theme.text},
  title: {...Fonts.type.base14, color: theme.textSecondary},
  // Aligns the buttons of cards that are side by side.
  lower: {flexGrow: 1, justifyContent: 'flex-end', pointerEvents: 'box-none'},
  contents: {
    flexDirection: 'row',
    // If there are many photos, the pickup code moves to the next line.
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    minHeight: 40,
    pointerEvents: 'box-none',
  },
  pin: {
    flex: 1,
    minWidth: 96,
    justifyContent: 'center',
    height: 40,
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: Colors.teal,
    pointerEvents: 'none',
  },
  pinCaption: {...Fonts.type.base12, color: Colors.white},
  pinCode: {...Fonts.type.bold16, textAlign: 'right', color: Colors.white},
}));
