import type {OrderRecord} from 'App/api/records/order';
import type {ShipmentChoices} from 'App/helpers/delivery/shipmentChoices';

/** Order fields that are derived from the user's choices. `selectOrder` adds them. */
type DerivedField =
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
 * The user's choices and typed text. Some choices may be unavailable right now. The first values
 * come from the user's account and last order. `selectOrder` adds all other defaults and returns
 * the order that is shown and sent.
 */
export type OrderChoices = Omit<OrderRecord, DerivedField> & {
  /** Order only the partners' items and leave the rest in the cart. */
  isRemoteOrder?: boolean;
  shipments?: ShipmentChoices;
  /**
   * Set if the app has selected the manager, because no other delivery was available. Unlike other
   * defaults, this one is stored here.
   */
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
