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

const {currencyRUB} = Constants;

/** Tells the buyer of a refusal that only his cart can mend; the others stand on the page. */
export const useHandleOrderErrors = () => {
  const {getState} = useAppStore();
  return (errors: FlatErrors) => {
    const names = Object.keys(getFieldErrors(errors));
    if (names.length) {
      IvuAnalytics.validationError(formatFieldNames(names), getInstance()?.getCurrentRoute());
    }
    const state = getState();
    const {name, min_order_sum_rur, min_order_sum} = selectedCity(state);
    // An organiser takes orders of any sum.
    const canJoinPurchase =
      !orderSelector(state).jp_requests && !!selectCityDelivery(state)?.isJpRequestAvailable;
    if (errors.subtotal && !canJoinPurchase) {
      const sum = `${formatNumber(min_order_sum_rur || min_order_sum)} ${currencyRUB.grapheme}`;
      getDialogAction(
        'Минимальная сумма',
        `Минимальная сумма заказа ${sum}${name ? ` (${name})` : ''}`,
        [{text: 'Вернуться в корзину', onPress: openCart}],
      );
    } else if (errors.cart) {
      getDialogAction('Ваша корзина пуста', '', [{text: 'Продолжить', style: 'cancel'}]);
    }
  };
};
