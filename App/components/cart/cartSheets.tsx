/*
 * Contents of three cart sheets: an order below the minimum sum, a cart too large for discounts,
 * and a failed checkout. The sheet parameters or the store supply the data for the texts. Every
 * button first hides the sheet through the shared `useHide`, then navigates, sends the checkout
 * again or does nothing more.
 */
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {formatNumber} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {selectedCity} from 'App/store/location';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyGrapheme} from 'App/store/user';
import {Images} from 'App/theme/Images';
import {StyleSheet, View} from 'react-native';

/**
 * The picture is 1.5 times as wide as it is high: 396 by 264 on tablets and 258 by 172 on other
 * devices.
 */
const PICTURE_HEIGHT = deviceConfig.isTablet ? 264 : 172;

const useHide = () => {
  const dispatch = useAppDispatch();
  return () => dispatch(stuffActions.hideSwipeModal());
};

/** Content of the sheet that appears if the order is too small for the city. */
export const MinimumSum = ({minOrderSum}: SheetParams['MinimumSum']) => {
  const hide = useHide();
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const {name} = useAppSelector(selectedCity);
  // The no-break space keeps the sign on the same line as the number.
  const amount = `${formatNumber(minOrderSum, true)}\u00A0${sign}`;
  // Without a navigation instance the sheet still closes, and the user stays on the current
  // screen.
  const shopOn = () => {
    hide();
    getInstance()?.popTo('Main', {screen: 'TabSearch'});
  };
  return (
    <ImageWithButton
      imageUri={Images.minSum}
      imageStyle={styles.picture}
      title={`Минимальная сумма заказа ${amount}${name ? ` (${name})` : ''}`}
      description={`Вы не можете оформить заказ дешевле ${amount} в этот населенный пункт. Добавьте ещё товаров в корзину, чтобы сделать заказ.`}
      buttonTitle="Продолжить покупки"
      onPress={shopOn}
      contentStyle={styles.content}
    />
  );
};

/** Content of the sheet that appears if too many items are selected to calculate discounts. */
export const HeavyCart = () => {
  const hide = useHide();
  // The default of 600 applies only if the field is undefined. A zero or null from the store would
  // be shown as it is.
  const {cartHeavySize = 600} = useAppSelector(cartInfoSelector);
  return (
    <ImageWithButton
      imageUri={Images.cartMaxCount}
      imageStyle={styles.picture}
      description={`Расчёт скидок и акций в корзине отключён. Чтобы они отобразились, выберите для заказа до ${cartHeavySize} артикулов.`}
      buttonTitle="Понятно"
      buttonType="primaryM"
      onPress={hide}
      contentStyle={styles.content}
    />
  );
};

/**
 * Content of the sheet that offers to repeat a failed checkout. It gets the whole `request` as a
 * parameter, so the retry repeats that request and doesn't read the cart again.
 */
export const CheckoutFailure = ({request}: SheetParams['CheckoutFailure']) => {
  const hide = useHide();
  const dispatch = useAppDispatch();
  // The empty `accepted` stands before the spread, so it is only a default: if the request has its
  // own `accepted`, that list is sent.
  const retry = () => {
    hide();
    // Pass `accepted`, so that analytics doesn't count the retry as another checkout.
    dispatch(cartActions.checkoutRequest({accepted: [], ...request}));
  };
  return (
    <View style={styles.failure}>
      <RetryButton isOnlyStub onPress={retry} />
    </View>
  );
};

const styles = StyleSheet.create({
  picture: {width: 1.5 * PICTURE_HEIGHT, height: PICTURE_HEIGHT, marginBottom: 16},
  content: {paddingBottom: 24},
  failure: {flex: 1},
});
