import type {PlacedOrder} from 'App/api/records/order';
import {requireUser} from 'App/components/auth/requireRole';
import {useCartSum} from 'App/components/cart/useCartSum';
import {useSubmit} from 'App/components/forms/useSubmit';
import {OrderItem} from 'App/components/order/OrderItem';
import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {Hint} from 'App/components/ui/text/Hint';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {type FieldErrors, flattenErrors, toMessage} from 'App/helpers/server/errors';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {cartActions} from 'App/store/cart';
import {activeOrderActions, selectActiveOrdersQueryKey} from 'App/store/order/activeOrders';
import {placingActions, selectIsPlacing} from 'App/store/order/placing';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyGrapheme} from 'App/store/user';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {usePlaceOrderButton} from './usePlaceOrderButton';

/** Loads the orders to which the user can add the cart. */
const useActiveOrders = () => {
  const dispatch = useAppDispatch();
  const queryKey = useAppSelector(selectActiveOrdersQueryKey);
  const load = () => dispatch(activeOrderActions.activeOrdersRequest({queryKey}));
  const {data: orders, hasFailed} = useQuery(
    useAppSelector(({order}) => order.activeOrders),
    queryKey,
    load,
  );
  return {orders, hasFailed, load};
};

/**
 * `reorder` adds the cart to an existing order with a single request. The order's delivery and
 * payment apply to the new items, too. Calls `onPacked` if the order is already being packed.
 */
const useReordering = (onPacked: () => void) => {
  const dispatch = useAppDispatch();
  const {send} = useSubmit();
  const isPlacing = useAppSelector(selectIsPlacing);
  const [chosenId, setChosenId] = useState<number>();
  const [message, setMessage] = useState('');

  const showRejection = (errors: FieldErrors) => {
    // The chosen order is already being packed, so nothing can be added to it.
    if (errors.re_ordering_id) {
      dispatch(stuffActions.showSwipeModal('PackedOrder', {coverScreen: true}));
      onPacked();
    } else {
      setMessage(toMessage(Object.values(flattenErrors(errors))[0]));
    }
  };
  const reorder = (orderId: number) => {
    setChosenId(orderId);
    setMessage('');
    const order = {type: Constants.orderTypes.user, re_ordering_id: orderId};
    send<PlacedOrder>(reply => dispatch(placingActions.createOrderRequest({order, ...reply})), {
      onFailure: showRejection,
    });
  };
  return {reorder, isPlacing, chosenId, message};
};

const getHint = (count: number) => {
  if (!count) {
    return 'Сейчас нет заказов, к которым можно добавить товары.';
  }
  return count === 1
    ? 'У вас уже есть активный заказ. Вы можете добавить товары к нему: '
    : 'У вас уже есть активные заказы. Вы можете добавить товары к одному из них: ';
};

const ADD = 'Добавить в заказ';

/** Lets the user add the cart to an active order instead of placing a new one. */
const ActiveOrdersScreen = () => {
  const dispatch = useAppDispatch();
  const {orders, hasFailed, load} = useActiveOrders();
  const {reorder, isPlacing, chosenId, message} = useReordering(load);
  const isCheckingOut = useAppSelector(({cart}) => cart.isCheckingOut);
  const currencySign = useAppSelector(selectCurrencyGrapheme);
  const buttonState = usePlaceOrderButton(ADD);
  const sum = useCartSum();

  const getContent = () => {
    if (!orders) {
      return hasFailed ? <RetryButton onPress={load} /> : <Loader style={ApplicationStyles.flex} />;
    }
    return (
      <ScrollView contentContainerStyle={styles.content} testID="activeOrdersScreen">
        <View>
          <Hint message={getHint(orders.length)} containerStyle={styles.hint} />
          {orders.length > 0 &&
            (sum.hasFailed ? (
              <RetryLine text={`${sum.text}.`} onPress={sum.reload} />
            ) : (
              <Hint message={sum.text} messageStyle={styles.sum} containerStyle={styles.hint} />
            ))}
        </View>
        {orders.map(order => {
          const isChosen = order.id === chosenId;
          return (
            <OrderItem
              key={order.id}
              item={order}
              buttonTitle={isChosen ? buttonState.title : ADD}
              onPressButton={reorder}
              currencySign={currencySign}
              isLoading={isChosen && buttonState.isLoading}
              disabled={isPlacing || isCheckingOut || !sum.isOrderable}
              message={isChosen ? message : undefined}
            />
          );
        })}
      </ScrollView>
    );
  };
  return (
    <Page>
      <View style={ApplicationStyles.flex}>{getContent()}</View>
      <ButtonBar
        buttons={[
          {
            title: 'Оформить новый заказ',
            type: 'secondaryM',
            onPress: () => dispatch(cartActions.checkoutRequest({isNewOrder: true})),
            isLoading: isCheckingOut,
            disabled: isPlacing,
            testID: 'newOrderButton',
          },
        ]}
      />
    </Page>
  );
};

export default requireUser(ActiveOrdersScreen);

const styles = StyleSheet.create({
  content: {
    gap: 16,
    padding: LAYOUT_INDENT,
    width: '100%',
    maxWidth: 560 + 2 * LAYOUT_INDENT,
    alignSelf: 'center',
  },
  hint: {marginTop: 0, paddingHorizontal: 0},
  sum: {...Fonts.type.bold14, marginTop: 4},
});
