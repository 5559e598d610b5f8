import type {
  DateModifier,
  PickupPoint,
  ShipmentExtraService,
  ShipmentServices,
} from 'App/api/records/delivery';
import type {OrderDeliveryDate, OrderRecord} from 'App/api/records/order';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {belongsToShipment, getShipmentKey} from './deliveries';
import {findChosenDate} from './deliveryChoice';
import type {ShipmentWithDates} from './shipments';

export type DeliveryOffer = {
  /** First all items in a single shipment, then the split order. */
  variants: ShipmentWithDates[][];
  /** Index in `variants`. */
  defaultVariant?: number;
  /** Selected pickup point. Some points have their own delivery dates. */
  point?: PickupPoint;
  /** Extra services of the shipments. Undefined until they are loaded. */
  services?: ShipmentServices[];
};

/**
 * The user's choices for each shipment, in the format of an order. Undefined fields get a default.
 */
type Choices = Maybe<OrderDeliveryDate[]>;

const matches = (shipments: Maybe<ShipmentWithDates[]>, choices: OrderDeliveryDate[]) =>
  shipments?.length === choices.length &&
  choices.every((choice, index) => {
    const shipment = shipments[index];
    return !!shipment && getShipmentKey(shipment) === getShipmentKey(choice);
  });

export const getDefaultVariant = ({variants, defaultVariant = 0}: DeliveryOffer): number =>
  variants[defaultVariant] ? defaultVariant : 0;

/**
 * Returns the index of the variant that the user's choices belong to: 0 for a single shipment, 1
 * for a split order. If they match none, returns the default.
 */
const getVariant = (offer: DeliveryOffer, choices: Choices): number => {
  const {variants} = offer;
  const defaultVariant = getDefaultVariant(offer);
  // Prefer the default, in case both variants match.
  if (matches(variants[defaultVariant], toList(choices))) {
    return defaultVariant;
  }
  const matching = variants.findIndex(shipments => matches(shipments, toList(choices)));
  return matching < 0 ? defaultVariant : matching;
};

/**
 * Whether the service depends on one that isn't selected, or can't be combined with a selected one.
 */
export const isServiceBlocked = (
  {service_dependence, service_excluded}: ShipmentExtraService,
  chosen: readonly string[],
) =>
  toList(service_dependence).some(id => !chosen.includes(String(id))) ||
  toList(service_excluded).some(id => chosen.includes(String(id)));

/** Removes blocked services one by one, because other services may depend on the removed one. */
const withoutBlocked = (services: ShipmentExtraService[]): ShipmentExtraService[] => {
  const ids = services.map(({id}) => String(id));
  const blocked = services.find(service => isServiceBlocked(service, ids));
  return blocked ? withoutBlocked(services.filter(service => service !== blocked)) : services;
};

/**
 * Returns the ids of the selected extra services. If the user hasn't decided yet, the server's
 * preselection applies. Keeps only the first selected service of each group, and removes services
 * that the others don't allow.
 */
export const chooseServices = (offered: ShipmentExtraService[], selectedIds?: string[]) => {
  const chosen = selectedIds
    ? selectedIds.flatMap(id => offered.find(service => String(service.id) === id) ?? [])
    : offered.filter(({is_preselected}) => is_preselected);
  const visible = chosen.filter(({is_visible}) => is_visible);
  return withoutBlocked(uniqBy(visible, ({group_id, id}) => group_id ?? `service ${id}`))
    .map(({id}) => id)
    .sort((one, other) => one - other)
    .map(String);
};

export const getOfferedServices = (
  {services}: DeliveryOffer,
  shipment: ShipmentWithDates,
): ShipmentExtraService[] =>
  toList(services?.find(group => belongsToShipment(group, shipment))?.items);

/**
 * Returns the pickup point's own dates. They apply only if the user can't choose between several
 * days.
 */
const getPointRange = (
  {dateSelector}: ShipmentWithDates,
  {min_date, max_date}: DateModifier = {},
): OrderDeliveryDate | undefined =>
  min_date && dateSelector.length < 2
    ? {
        dates: {from: min_date, to: max_date ?? ''},
        initial_date: min_date,
        final_date: max_date ?? '',
      }
    : undefined;

const getHighest = (...costs: Maybe<number>[]) => {
  const knownCosts = costs.filter(cost => cost != null);
  return knownCosts.length ? Math.max(...knownCosts) : null;
};

/**
 * Returns the delivery date and the cost of a shipment, in the format of an order. The dates of the
 * pickup point override those of the day, and the selected hours override both.
 */
const planShipment = (
  shipment: ShipmentWithDates,
  choice: OrderDeliveryDate | undefined,
  pointDates?: DateModifier,
): OrderDeliveryDate => {
  const {type, stock_id, cost, company_code, dateSelector} = shipment;
  const {day, hours} = findChosenDate(dateSelector, choice);
  return {
    ...(type && {type}),
    ...(stock_id !== undefined && {stock_id}),
    ...day?.params,
    ...getPointRange(shipment, pointDates),
    ...hours?.params,
    // Use the higher price: expensive hours raise the price of the day, but cheap hours don't lower
    // it.
    cost: getHighest(day?.params?.cost ?? cost, hours?.params?.cost),
    ...(company_code && {company_code}),
  };
};

/**
 * Returns the company that provides a selected extra service. The delivery then has the name of
 * this company. If several companies are possible, the service with the highest id decides.
 */
const getReplacementCompany = (shipments: ShipmentWithDates[], dates: OrderDeliveryDate[]) => {
  const chosen = dates.flatMap(({extra_services}) => extra_services ?? []);
  // Use the server's preselection until the services are loaded.
  const haveServicesLoaded = dates.every(({extra_services}) => extra_services);
  const services = shipments.flatMap(({extra_services}) => toList(extra_services));
  const selectedServices = services.filter(({id, is_preselected}) =>
    haveServicesLoaded ? chosen.includes(String(id)) : is_preselected,
  );
  const [highestService] = selectedServices
    .filter(({replacement_company}) => replacement_company)
    .sort((one, other) => (other.id ?? 0) - (one.id ?? 0));
  return highestService?.replacement_company;
};

type DeliveryPlan = Pick<OrderRecord, 'delivery_dates' | 'is_express' | 'replaceDeliveryName'>;

/**
 * Combines the user's choices with what is available, and adds defaults. Planning the result again
 * must not change it, because the sample shop does this when it receives an order.
 */
export const planDelivery = (offer: DeliveryOffer, choices: Choices): DeliveryPlan => {
  const variant = getVariant(offer, choices);
  const shipments = offer.variants[variant] ?? [];
  const dates = shipments.map((shipment, index): OrderDeliveryDate => {
    const choice = choices?.[index];
    const pointDates = offer.point?.date_modifiers?.[variant]?.[index];
    const date = planShipment(shipment, choice, pointDates);
    const selectedIds = choice?.extra_services;
    // Keep the selected ids as they are until the services are loaded.
    const extra_services = offer.services
      ? chooseServices(getOfferedServices(offer, shipment), selectedIds)
      : selectedIds;
    return extra_services ? {...date, extra_services} : date;
  });
  const isExpress = shipments.some(
    ({dateSelector}, index) => findChosenDate(dateSelector, dates[index]).hours?.is_express,
  );
  return {
    delivery_dates: dates.length ? dates : undefined,
    is_express: isExpress ? 1 : undefined,
    replaceDeliveryName: getReplacementCompany(shipments, dates),
  };
};

/** Selects or deselects a service. Only one service of each group can be selected. */
export const toggleService = (
  offered: ShipmentExtraService[],
  chosen: readonly string[],
  {id, group_id}: ShipmentExtraService,
): string[] => {
  if (chosen.includes(String(id))) {
    return chosen.filter(other => other !== String(id));
  }
  const groupServices = offered.filter(other => group_id != null && other.group_id === group_id);
  return [
    ...chosen.filter(other => !groupServices.some(service => String(service.id) === other)),
    String(id),
  ];
};
