import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';

const {orderStepTabs, deliveryTypes, noErrorsForInfoScreen} = Constants;

export type CheckoutStep = keyof typeof orderStepTabs;

/** In the buyer's order. Each is a page of its own, so that every way back leads to the one before. */
export const STEPS: readonly CheckoutStep[] = ['delivery', 'info', 'payment', 'details'];

export const STEP_ROUTES = {
  delivery: 'OrderSteps',
  info: 'OrderInfoStep',
  payment: 'OrderPaymentStep',
  details: 'OrderDetailsStep',
} as const satisfies Record<CheckoutStep, string>;

/** A way to pay may want an e-mail. */
export const PAYMENT_ERRORS: readonly string[] = [
  'paymentTypeId',
  'payment_type_id',
  'contact_email',
];
const DELIVERY = ['deliveryTypeId', 'jp_purchase_id'];

/** Which errors the buyer can mend on a step. Others don't hold him there. */
const CONCERNS: Record<CheckoutStep, (name: string) => boolean> = {
  delivery: name => DELIVERY.includes(name),
  info: name => !noErrorsForInfoScreen.includes(name),
  payment: name => PAYMENT_ERRORS.includes(name),
  details: () => false,
};

export const concernsStep = (step: CheckoutStep) => CONCERNS[step];

/** Whether the order is a request to the organiser of a joint purchase. */
export const isForOrganizer = ({jp_purchase_id}: OrderRecord) => !!jp_purchase_id;

/** Whether it is said how the order gets to its buyer. */
export const isDeliveryChosen = (order: OrderRecord) =>
  order.deliveryTypeId !== undefined || isForOrganizer(order);

/** What a manager arranges or an organiser brings is paid for elsewhere. */
export const isPaidElsewhere = (order: OrderRecord) =>
  order.deliveryTypeId === deliveryTypes.manager || isForOrganizer(order);

export const getNextStep = (step: CheckoutStep, order: OrderRecord): CheckoutStep | undefined => {
  const next = STEPS[STEPS.indexOf(step) + 1];
  return next === 'payment' && isPaidElsewhere(order) ? 'details' : next;
};
