import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Constants} from 'App/config/Constants';
import {useAppStore} from 'App/helpers/hooks/store';
import {type FlatErrors, formatFieldNames, getFieldErrors} from 'App/helpers/server/errors';
import {formatNumber} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {getDialogAction} from 'App/platform/dialogs';
import {selectedCity} from 'App/store/location';
import {selectCityDelivery} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import type {RootState} from 'App/store/rootReducer';

const {currencyRUB} = Constants;

/**
 * Whether the user can order from the organiser of a joint purchase instead. The city's minimum sum
 * doesn't apply then.
 */
const canJoinPurchase = (state: RootState) =>
  !orderSelector(state).jp_requests && !!selectCityDelivery(state)?.isJpRequestAvailable;

const showMinimumSum = (state: RootState) => {
  const {name, min_order_sum_rur, min_order_sum} = selectedCity(state);
  const sum = `${formatNumber(min_order_sum_rur || min_order_sum)} ${currencyRUB.grapheme}`;
  getDialogAction(
    'Минимальная сумма',
    `Минимальная сумма заказа ${sum}${name ? ` (${name})` : ''}`,
    [{text: 'Вернуться в корзину', onPress: openCart}],
  );
};

/**
 * Returns a function that reports errors to analytics, and shows a dialog if the order's sum is too
 * low or the cart is empty. The page itself lists the errors.
 */
export const useHandleOrderErrors = () => {
  const {getState} = useAppStore();
  return (errors: FlatErrors) => {
    const names = Object.keys(getFieldErrors(errors));
    if (names.length) {
      IvuAnalytics.validationError(formatFieldNames(names), getInstance()?.getCurrentRoute());
    }
    const state = getState();
    // An error of `subtotal` means that the order is below the city's minimum sum.
    if (errors.subtotal && !canJoinPurchase(state)) {
      showMinimumSum(state);
    } else if (errors.cart) {
      getDialogAction('Ваша корзина пуста', '', [{text: 'Продолжить', style: 'cancel'}]);
    }
  };
};
