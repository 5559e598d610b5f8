import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {omit} from 'es-toolkit/object/omit';

const {personTypes, paymentTypes, orderTypes} = Constants;

/**
 * Whether to save a new card after the payment. Users can decline this, and guests have no saved
 * cards.
 */
const isNewCardSaved = ({type, paymentTypeId, card_data, need_save_card = true}: OrderRecord) =>
  paymentTypeId === paymentTypes.instantCard && !card_data && type !== orderTypes.guest
    ? need_save_card
    : undefined;

/**
 * Returns the order in the format that the server expects. Only companies have a legal entity.
 * `purchaseId` is the joint purchase that the user organises. It is only added if they order for
 * its participants.
 */
export const toOrderRequest = (order: OrderRecord, purchaseId?: number): OrderRecord => {
  const {person_type} = order;
  const isPerson =
    person_type === personTypes.privatePerson.id || person_type === personTypes.selfEmployed.id;
  return {
    ...(isPerson ? omit(order, ['legalEntity']) : order),
    need_save_card: isNewCardSaved(order),
    ...(order.jp_requests && {jp_purchase_id: purchaseId}),
  };
};
