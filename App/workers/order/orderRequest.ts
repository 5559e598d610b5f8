import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {omit} from 'es-toolkit/object/omit';

const {personTypes, paymentTypes, orderTypes} = Constants;

/** A new card is saved once it has paid, unless the buyer doesn't want it. Guests have none. */
const isNewCardSaved = ({type, paymentTypeId, card_data, need_save_card = true}: OrderRecord) =>
  paymentTypeId === paymentTypes.instantCard && !card_data && type !== orderTypes.guest
    ? need_save_card
    : undefined;

/**
 * What the order service takes of a draft: companies alone have a legal entity. `purchaseId`: the joint
 * purchase that the user organises, to which the requests belong that he orders.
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
