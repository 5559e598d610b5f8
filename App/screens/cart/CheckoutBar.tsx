import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useCartSum} from 'App/components/cart/useCartSum';
import {Button} from 'App/components/ui/buttons/Button';
import type {SwipeActionList} from 'App/components/ui/sheet/swipeActions';
import {FText} from 'App/components/ui/text/FText';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPage} from 'App/navigation/rememberPage';
import {rememberControl} from 'App/platform/pointing/strayPress';
import {cartActions} from 'App/store/cart';
import type {RootState} from 'App/store/rootReducer';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {selectUser, selectUserIsAdult} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useState} from 'react';
import {Keyboard, View} from 'react-native';

/**
 * Returns a function that opens the checkout. Guests and organisers of joint purchases first choose
 * how to order.
 */
const useCheckout = () => {
  const {dispatch, getState} = useAppStore();
  const openCheckout = () => dispatch(cartActions.checkoutRequest());
  const openMenu = (pickerData: SwipeActionList) =>
    dispatch(stuffActions.showSwipeModal('Picker', {pickerData}));

  /** Reports how many items the user orders, how many stay in the cart, and their sums. */
  const report = () => {
    const {info, meta} = getState().cart;
    const {itemsCount = 0, sum = 0, sumCartNotCalculated = 0} = info;
    if (info.partialPurchaseEnabled) {
      IvuAnalytics.partialOrder([
        `order:${itemsCount}`,
        `order_sum:${sum}`,
        `cart:${(meta?.totalCount ?? 0) - itemsCount}`,
        `cart_sum:${sumCartNotCalculated}`,
      ]);
    }
  };

  return () => {
    report();
    const user = selectUser(getState());
    if (user?.jp_can_self_purchase) {
      openMenu({
        type: 'JPActions',
        actions: {
          order: openCheckout,
          addToPurchase: () => dispatch(cartActions.addToPurchaseRequest()),
        },
      });
    } else if (user) {
      openCheckout();
    } else {
      openMenu({
        type: 'login',
        actions: {
          // After signing in, return to the cart instead of opening the checkout, because the cart
          // may now include items from the user's account.
          signIn: () => getInstance()?.navigate('SignScreens', {screen: 'Login'}),
          signUp: () =>
            getInstance()?.navigate('SignUp', {
              screen: 'SignUp',
              params: {pageType: 'registrate', onSuccess: openCheckout},
            }),
          orderAsGuest: openCheckout,
        },
      });
    }
  };
};

/**
 * Delays a press until the sum is loaded. The press itself may change the sum: it takes the focus
 * from a quantity field, which then applies the typed quantity. The press is dropped if the user
 * does something else in the meantime, or if a message appears that the next page would hide.
 */
const usePressAfterSum = (isCounting: boolean, onPress: () => void) => {
  const {getState} = useAppStore();
  const [pressed, setPressed] = useState<{isStillValid: () => boolean}>();
  const runPress = useEffectEvent(() => {
    setPressed(undefined);
    if (pressed?.isStillValid()) {
      onPress();
    }
  });
  const isDue = !!pressed && !isCounting;
  useEffect(() => {
    if (isDue) {
      runPress();
    }
  }, [isDue]);
  const press = () => {
    // Blur the quantity field, so that its value is applied. On tablets, the user can press this
    // bar while typing a quantity.
    Keyboard.dismiss();
    // Remember the page and the control, to notice if the user does something else in the meantime.
    const isHere = rememberPage();
    const isLastPress = rememberControl();
    const pressedAt = Date.now();
    const hasNewMessage = ({stuff}: RootState) =>
      stuff.swipeModal.visible || stuff.toastMessages.some(({timestamp}) => timestamp >= pressedAt);
    setPressed({isStillValid: () => isHere() && isLastPress() && !hasNewMessage(getState())});
  };
  return {press, isWaiting: !!pressed};
};

export const CheckoutBar = () => {
  const isConnected = useAppSelector(isConnectedSelector);
  const {text, isCounting, isOrderable, hasFailed, reload} = useCartSum();
  const isBusy = useAppSelector(({cart}) => cart.isCheckingOut);
  const confirmsAge = useAppSelector(
    state => !!state.cart.info.hasAdultGoods && !selectUserIsAdult(state),
  );
  const [height, setHeight] = useState(0);
  const openCheckout = useCheckout();
  const canCheckOut = isConnected && isOrderable;
  const {press, isWaiting} = usePressAfterSum(isCounting, () => canCheckOut && openCheckout());
  // While the sum loads, the button can be pressed: `usePressAfterSum` delays the press.
  const canPress = isConnected && (hasFailed || isCounting || isOrderable);
  const styles = useStyles();
  useBottomBar(height);

  return (
    <View
      style={styles.bar}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      testID="checkoutBar"
    >
      <Button
        type="subtitle"
        title={hasFailed ? 'Обновить корзину' : 'Перейти к оформлению заказа'}
        subtitle={text}
        onPress={hasFailed ? reload : press}
        disabled={!canPress}
        isLoading={isBusy || isWaiting}
        testID="checkoutButton"
      />
      {confirmsAge && (
        <FText style={styles.age}>{'Нажимая, вы подтверждаете, что вам есть 18\u00A0лет'}</FText>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 8, backgroundColor: theme.background},
  age: {...Fonts.type.base12, marginTop: 4, textAlign: 'center', color: theme.textSecondary},
}));
