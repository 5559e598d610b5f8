import type {OrderRecord, PlacedOrder} from 'App/api/records/order';
import {getConfirmation} from 'App/helpers/order/confirmation';
import {type FieldErrors, flattenErrors, toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openConfirmation} from 'App/navigation/openConfirmation';
import type {RouteName} from 'App/navigation/routes';
import {getDialogAction} from 'App/platform/dialogs';
import {selectOrderDraft} from 'App/store/order/draft';
import {select} from 'typed-redux-saga';

/** The check step, and the pages over it that place the order, too. */
const CHECKOUT: readonly RouteName[] = [
  'OrderDetailsStep',
  'ReadyForDeliveryItems',
  'VerificationScreen',
  'OrderPhoneConfirmation',
];

const getPage = () => getInstance()?.getCurrentRoute()?.name;

/** Whether the buyer is still where he waits for this order. */
const isAwaited = ({re_ordering_id}: OrderRecord) => {
  const page = getPage();
  return re_ordering_id ? page === 'ActiveOrders' : !!page && CHECKOUT.includes(page);
};

const showOrder = (title: string, {id, payment_form_data}: PlacedOrder, goOn: () => void) => {
  const number = `Номер заказа: ${id}`;
  getDialogAction(title, payment_form_data ? `${number}. Осталось его оплатить` : number, [
    {text: 'Закрыть', style: 'cancel'},
    {text: payment_form_data ? 'Оплатить' : 'К заказу', onPress: goOn},
  ]);
};

const showRefusal = (errors: FieldErrors) => {
  const message = toMessage(Object.values(flattenErrors(errors))[0]);
  getDialogAction(errors.error ? '' : 'Заказ не оформлен', message, [
    {text: 'Понятно', style: 'cancel'},
  ]);
};

/** Tells of an order that went out before the app ended. Whatever its buyer has begun since is another one. */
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
 * Leads the buyer on from his order: the check step knows what follows, and nothing but thanks follows one that
 * the cart was added to. Who has gone elsewhere meanwhile is told of it there.
 */
export const showPlacedOrder = (order: PlacedOrder) => {
  const {id, re_ordering_id} = order;
  const title = re_ordering_id ? 'Ваш заказ дополнен' : 'Ваш заказ оформлен';
  const addition = {orderId: id, isAddition: true};
  if (!isAwaited(order)) {
    const goOn = () =>
      re_ordering_id
        ? getInstance()?.push('OrderDone', addition)
        : getInstance()?.navigate('StepsOrder', {screen: 'OrderDetailsStep'});
    showOrder(title, {...order, id: re_ordering_id ?? id}, goOn);
  } else if (re_ordering_id) {
    // Nobody gets back to where he chose it: the cart is empty now. What was added has a number of its own.
    getInstance()?.popTo('OrderDone', addition);
  } else {
    getInstance()?.popTo('OrderDetailsStep');
  }
};

/** He has changed his order and pressed again, but the first press had placed it already. */
export const showMissedChanges = ({id}: PlacedOrder) =>
  getDialogAction(
    'Заказ оформлен без последних изменений',
    `Номер заказа: ${id}. Доставка, получатель и оплата в нём — как при первой попытке`,
    [{text: 'Понятно', style: 'cancel'}],
  );

/**
 * Leads the buyer to where he can mend his order: to its code, or to the check step, which says what is wrong.
 * `edition`: that of the draft from which it was placed.
 */
export function* showOrderErrors(order: OrderRecord, errors: FieldErrors, edition?: number) {
  const draft = yield* select(selectOrderDraft);
  if (!isAwaited(order) || draft.edition !== edition) {
    showRefusal(errors);
    return;
  }
  const confirmation = getConfirmation(draft.errors, draft.values);
  const isMendedHere =
    !!order.re_ordering_id ||
    (getPage() === 'VerificationScreen' && !!confirmation && confirmation !== 'call');
  if (!isMendedHere) {
    getInstance()?.popTo('OrderDetailsStep');
    openConfirmation(draft);
  }
}
