import type {OrderRecord} from 'App/api/records/order';
import type {ShipmentChoices} from 'App/helpers/delivery/shipmentChoices';

/** Order fields that are derived from the user's choices. `selectOrder` adds them. */
type Proposed =
  | 'type'
  | 'remote_order'
  | 'delivery_dates'
  | 'is_express'
  | 'replaceDeliveryName'
  | 'approximate_date_text'
  | 'canDeliveryReadyItems'
  | 'badge_info'
  | 'bonus';

/**
 * The user's choices and typed text, even if a choice isn't available right now. They start with
 * data from the user's account and last order. Other defaults aren't stored here, except for a
 * delivery method that was the only one (`isDeliveryProposed`). `selectOrder` adds the defaults and
 * returns the order that is shown and sent.
 */
export type OrderChoices = Omit<OrderRecord, Proposed> & {
  /** Order only the partners' items and leave the rest in the cart. */
  isRemoteOrder?: boolean;
  shipments?: ShipmentChoices;
  /** Set if the app selected the delivery method, because it was the only one. */
  isDeliveryProposed?: boolean;
  /**
   * Set if the user has chosen in the checkout who this order is for. Their active counterparty
   * then doesn't replace it.
   */
  isCounterpartyChosen?: boolean;
  /** The recipient's name in Latin letters, for mail abroad. */
  latin_name?: string;
  /** Whether the user wants to spend bonuses. The order may not allow it. */
  isSpendingBonuses?: boolean;
};

/**
 * Initial values of the checkout. `type` says whether a guest opens it, and is reported to
 * analytics. The type of the placed order is derived from the user's choices.
 */
export type NewOrder = OrderChoices & Pick<OrderRecord, 'type'>;
