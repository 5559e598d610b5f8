import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';

const {orderStepTabs, deliveryTypes, noErrorsForInfoScreen} = Constants;

export type CheckoutStep = keyof typeof orderStepTabs;

/**
 * Steps of the checkout, in this order. Each is a separate page, so that going back always leads to
 * the previous step.
 */
export const STEPS: readonly CheckoutStep[] = ['delivery', 'info', 'payment', 'details'];

export const STEP_ROUTES = {
  delivery: 'OrderSteps',
  info: 'OrderInfoStep',
  payment: 'OrderPaymentStep',
  details: 'OrderDetailsStep',
} as const satisfies Record<CheckoutStep, string>;

/** Errors that belong to the payment step. Some payment methods need an email. */
export const PAYMENT_ERRORS: readonly string[] = [
  'paymentTypeId',
  'payment_type_id',
  'contact_email',
];
const DELIVERY_ERRORS = ['deliveryTypeId', 'jp_purchase_id'];

/** For each step, whether an error of a field stops the user there. */
const CONCERNS: Record<CheckoutStep, (name: string) => boolean> = {
  delivery: name => DELIVERY_ERRORS.includes(name),
  info: name => !noErrorsForInfoScreen.includes(name),
  payment: name => PAYMENT_ERRORS.includes(name),
  details: () => false,
};

export const concernsStep = (step: CheckoutStep) => CONCERNS[step];

/** Whether the order is a request to the organiser of a joint purchase. */
export const isForOrganizer = ({jp_purchase_id}: OrderRecord) => !!jp_purchase_id;

export const isDeliveryChosen = (order: OrderRecord) =>
  order.deliveryTypeId !== undefined || isForOrganizer(order);

/**
 * Whether the order skips the payment step, because a manager or an organiser arranges the payment.
 */
export const isPaidElsewhere = (order: OrderRecord) =>
  order.deliveryTypeId === deliveryTypes.manager || isForOrganizer(order);

export const getNextStep = (step: CheckoutStep, order: OrderRecord): CheckoutStep | undefined => {
  const next = STEPS[STEPS.indexOf(step) + 1];
  return next === 'payment' && isPaidElsewhere(order) ? 'details' : next;
};
