import type {OrderDraft} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {omit} from 'es-toolkit/object/omit';

const {personTypes, paymentTypes, orderTypes} = Constants;

/** A new card is saved once it has paid, unless the buyer doesn't want it. Guests have none. */
const isNewCardSaved = ({type, paymentTypeId, card_data, need_save_card = true}: OrderDraft) =>
  paymentTypeId === paymentTypes.instantCard && !card_data && type !== orderTypes.guest
    ? need_save_card
    : undefined;

/** What the order service takes of a draft: companies alone have a legal entity. */
export const toOrderRequest = (order: OrderDraft): OrderDraft => {
  const {person_type} = order;
  const isPerson =
    person_type === personTypes.privatePerson.id || person_type === personTypes.selfEmployed.id;
  return {
    ...(isPerson ? omit(order, ['legalEntity']) : order),
    need_save_card: isNewCardSaved(order),
  };
};
