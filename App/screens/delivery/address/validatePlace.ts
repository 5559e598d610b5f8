import {Constants} from 'App/config/Constants';
import {messageWithoutBraces} from 'App/helpers/text/texts';
import type {FoundPlace} from 'App/store/daData';
import type {AddressDelivery} from 'App/store/order/addressDelivery';

const {deliveryTypes} = Constants;

type PlaceValidation = {
  /** What the button leads to; absent while there is no way on. */
  nextStep?: 'details' | 'manager' | 'search';
  /** What is in the way. */
  error?: string;
  /** What is only good to know. */
  hint?: string;
};

const IMPRECISE =
  'Точка на карте могла определиться не точно. Попробуйте Указать место точнее. Если не получится, экспедитор позвонит, чтобы уточнить место доставки.';

/** What an address lacks before anybody can find the way to it. */
export const getAddressError = ({suggestion}: FoundPlace, isStreetOnly = false) => {
  const {house, street} = suggestion?.data ?? {};
  if (house || (street && isStreetOnly)) {
    return '';
  }
  return street ? 'Ещё нужно ввести номер дома' : 'Необходимо ввести улицу';
};

/** Whether an order can go to a place; `delivery` is what comes there, as soon as it is known. */
export const validatePlace = (
  place: FoundPlace,
  delivery?: AddressDelivery,
  hasManager?: boolean,
): PlaceValidation => {
  const {suggestion, unknown} = place;
  if (!suggestion && !unknown) {
    return {error: 'Здесь нет дома. Выберите другое место или введите адрес.'};
  }
  const lack = suggestion && getAddressError(place);
  if (lack) {
    return {error: lack, nextStep: 'search'};
  }
  if (!delivery) {
    return {};
  }
  const {message: told, services} = delivery;
  const hasCouriers = Object.values(services).some(({id}) => id !== deliveryTypes.manager);
  const refusal = messageWithoutBraces(told?.templates?.message);
  if (refusal) {
    return {error: refusal};
  }
  const message = told?.message;
  if (hasCouriers && told?.type !== 'error') {
    const isImprecise = Number(suggestion?.data?.qc_geo) > 0;
    return {nextStep: 'details', hint: message || (isImprecise ? IMPRECISE : undefined)};
  }
  return hasManager
    ? {nextStep: 'manager', hint: message || 'Как сюда доставить заказ, подскажет менеджер.'}
    : {error: message || 'Сюда этот заказ не доставить.'};
};
