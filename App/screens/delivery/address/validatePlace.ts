import {Constants} from 'App/config/Constants';
import {messageWithoutBraces} from 'App/helpers/text/texts';
import type {FoundPlace} from 'App/store/daData';
import type {AddressDelivery} from 'App/store/order/addressDelivery';

const {deliveryTypes} = Constants;

type PlaceValidation = {
  /** Step that the button opens. Undefined if there is none. */
  nextStep?: 'details' | 'manager' | 'search';
  /** Reason why the order can't be delivered to this place, such as a missing house number. */
  error?: string;
  /** Additional information that doesn't stop the user. */
  hint?: string;
};

const IMPRECISE =
  'Точка на карте могла определиться не точно. Попробуйте Указать место точнее. Если не получится, экспедитор позвонит, чтобы уточнить место доставки.';

/** Returns what is missing in an address, or an empty string if it is complete. */
export const getAddressError = ({suggestion}: FoundPlace, isStreetOnly = false) => {
  const {house, street} = suggestion?.data ?? {};
  if (house || (street && isStreetOnly)) {
    return '';
  }
  return street ? 'Ещё нужно ввести номер дома' : 'Необходимо ввести улицу';
};

/**
 * Returns the next step for a delivery to this place, and an error if the order can't be delivered
 * there. Until the delivery services have loaded, `delivery` is undefined and only the address is
 * checked.
 */
export const validatePlace = (
  place: FoundPlace,
  delivery?: AddressDelivery,
  hasManager?: boolean,
): PlaceValidation => {
  const {suggestion, unknown} = place;
  if (!suggestion && !unknown) {
    return {error: 'Здесь нет дома. Выберите другое место или введите адрес.'};
  }
  const addressError = suggestion && getAddressError(place);
  if (addressError) {
    return {error: addressError, nextStep: 'search'};
  }
  if (!delivery) {
    return {};
  }
  const {message: serverMessage, services} = delivery;
  // A message with a template always stops the user. After other errors, a manager may still help.
  const refusal = messageWithoutBraces(serverMessage?.templates?.message);
  if (refusal) {
    return {error: refusal};
  }
  const message = serverMessage?.message;
  const hasCouriers = Object.values(services).some(({id}) => id !== deliveryTypes.manager);
  const canDeliver = hasCouriers && serverMessage?.type !== 'error';
  if (canDeliver) {
    const isImprecise = Number(suggestion?.data?.qc_geo) > 0;
    const defaultHint = isImprecise ? IMPRECISE : undefined;
    return {nextStep: 'details', hint: message || defaultHint};
  }
  if (hasManager) {
    return {
      nextStep: 'manager',
      hint: message || 'Как сюда доставить заказ, подскажет менеджер.',
    };
  }
  return {error: message || 'Сюда этот заказ не доставляем. Выберите другой адрес.'};
};
