import type {OrderRecord, PlacedOrder} from 'App/api/records/order';
import {getConfirmation} from 'App/helpers/order/confirmation';
import {type FieldErrors, flattenErrors, toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openConfirmation} from 'App/navigation/openConfirmation';
import type {RouteName} from 'App/navigation/routes';
import {getDialogAction} from 'App/platform/dialogs';
import {selectOrderDraft} from 'App/store/order/draft';
import {select} from 'typed-redux-saga';

/** The last checkout step, and the screens above it that can also place the order. */
const CHECKOUT: readonly RouteName[] = [
  'OrderDetailsStep',
  'ReadyForDeliveryItems',
  'VerificationScreen',
  'OrderPhoneConfirmation',
];

const getPage = () => getInstance()?.getCurrentRoute()?.name;

/** Whether the user is still on a screen where they wait for this order. */
const isAwaited = ({re_ordering_id}: OrderRecord) => {
  const page = getPage();
  return re_ordering_id ? page === 'ActiveOrders' : !!page && CHECKOUT.includes(page);
};

/** Shows a dialog with a button that opens the order or its payment. */
const showOrder = (
  title: string,
  {id, payment_form_data}: PlacedOrder,
  openNextPage: () => void,
) => {
  const isToPay = !!payment_form_data;
  const number = `Номер заказа: ${id}`;
  const message = isToPay ? `${number}. Осталось только оплатить` : number;
  const buttonTitle = isToPay ? 'Оплатить' : 'К заказу';
  getDialogAction(title, message, [
    {text: 'Закрыть', style: 'cancel'},
    {text: buttonTitle, onPress: openNextPage},
  ]);
};

const showRefusal = (errors: FieldErrors) => {
  const message = toMessage(Object.values(flattenErrors(errors))[0]);
  // Omit the title for `error`, because `error` may say that it is unknown whether the order was
  // placed.
  getDialogAction(errors.error ? '' : 'Заказ не оформлен', message, [
    {text: 'Понятно', style: 'cancel'},
  ]);
};

/**
 * Shows what happened to an order that was sent before the app or the session ended. An order that
 * the user has started since then isn't affected.
 */
export const showRecoveredOrder = ({
  placed,
  errors = {},
}: {
  placed?: PlacedOrder;
  errors?: FieldErrors;
}) => {
  if (placed) {
    const {id: orderId} = placed;
    showOrder('Ваш заказ оформлен', placed, () =>
      getInstance()?.open('OrderInfo', {orderId, title: `Заказ № ${orderId}`}),
    );
  } else {
    showRefusal(errors);
  }
};

/**
 * Opens the thank-you screen after the cart was added to an earlier order (`earlierId`). If the
 * user has left the list of earlier orders, shows a dialog that opens this screen.
 */
const showAddition = (order: PlacedOrder, earlierId: number) => {
  // The thank-you screen needs the added items' own order id. The dialog shows the id of the
  // earlier order instead.
  const thankYouParams = {orderId: order.id, isAddition: true};
  if (isAwaited(order)) {
    // Remove the screen where the user chose the earlier order, because the items are no longer in
    // the cart.
    getInstance()?.popTo('OrderDone', thankYouParams);
  } else {
    showOrder('Ваш заказ дополнен', {...order, id: earlierId}, () =>
      getInstance()?.push('OrderDone', thankYouParams),
    );
  }
};

/**
 * Takes the user to the next screen after an order was placed. The last checkout step decides what
 * follows. If the cart was added to an earlier order, only the thank-you screen follows. Users who
 * have left the checkout get a dialog instead.
 */
export const showPlacedOrder = (order: PlacedOrder) => {
  if (order.re_ordering_id) {
    showAddition(order, order.re_ordering_id);
  } else if (isAwaited(order)) {
    getInstance()?.popTo('OrderDetailsStep');
  } else {
    showOrder('Ваш заказ оформлен', order, () =>
      getInstance()?.navigate('StepsOrder', {screen: 'OrderDetailsStep'}),
    );
  }
};

/**
 * Tells the user that their latest changes are missing. They pressed the order button again, but
 * the first attempt had already placed the order.
 */
export const showMissedChanges = ({id}: PlacedOrder) =>
  getDialogAction(
    'Заказ оформлен без последних изменений',
    `Номер заказа: ${id}. Проверьте доставку, получателя и оплату: они остались прежними`,
    [{text: 'Понятно', style: 'cancel'}],
  );

/**
 * Takes the user to the screen where they can fix the order: the page for the confirmation code, or
 * the last checkout step, which shows the errors. If they have left the checkout or started another
 * order, shows a dialog instead. `edition` is the edition of the draft that was sent.
 */
export function* showOrderErrors(order: OrderRecord, errors: FieldErrors, edition?: number) {
  const draft = yield* select(selectOrderDraft);
  if (!isAwaited(order) || draft.edition !== edition) {
    showRefusal(errors);
    return;
  }
  if (order.re_ordering_id) {
    // Stay on the list of earlier orders, which shows the errors itself.
    return;
  }
  const confirmation = getConfirmation(draft.errors, draft.values);
  const isOnlyCodeWrong = confirmation === 'code' || confirmation === 'push';
  if (isOnlyCodeWrong && getPage() === 'VerificationScreen') {
    // Stay on the page for the code.
    return;
  }
  getInstance()?.popTo('OrderDetailsStep');
  // Opens no page if the order has other errors, because the last checkout step shows them.
  openConfirmation(draft);
}
