import type {OrderRecord} from 'App/api/records/order';
import type {ShipmentChoices} from 'App/helpers/delivery/shipmentChoices';

/** Fields of the order that follow from the choices: `selectOrder` adds them. */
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
 * What the buyer has chosen and typed, even where it isn't offered now. The order that is shown and sent is
 * `selectOrder`: there the app fills in what he has left open, which is never stored here.
 */
export type OrderChoices = Omit<OrderRecord, Proposed> & {
  /** Only the partners' goods are ordered: the rest of the cart stays there. */
  isRemoteOrder?: boolean;
  shipments?: ShipmentChoices;
  /** The app took the only way of delivery that there was. */
  isDeliveryProposed?: boolean;
  /** He has said himself whom this order is for, whomever else he buys for. */
  isCounterpartyChosen?: boolean;
  /** The recipient's name in Latin letters, for mail abroad. */
  latin_name?: string;
  /** He spends his bonuses, as far as the order lets him. */
  isSpendingBonuses?: boolean;
};

/** What the checkout opens with. `type` tells who opens it; the order's own type follows from his choices. */
export type NewOrder = OrderChoices & Pick<OrderRecord, 'type'>;
