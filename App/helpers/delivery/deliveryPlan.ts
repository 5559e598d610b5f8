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

/** What a delivery leaves to the buyer. */
export type DeliveryOffer = {
  /** All goods in one shipment first, then the split order. */
  variants: ShipmentWithDates[][];
  /** The variant that is proposed. */
  defaultVariant?: number;
  /** Some pickup points have days of their own. */
  point?: PickupPoint;
  /** Extra services of the shown shipments; absent until they are known. */
  services?: ShipmentServices[];
};

/** What the buyer wants of each shipment, as his order names it. What he hasn't decided is absent. */
type Wishes = Maybe<OrderDeliveryDate[]>;

const fits = (shipments: Maybe<ShipmentWithDates[]>, wishes: OrderDeliveryDate[]) =>
  shipments?.length === wishes.length &&
  wishes.every((wish, place) => {
    const shipment = shipments[place];
    return !!shipment && getShipmentKey(shipment) === getShipmentKey(wish);
  });

export const getDefaultVariant = ({variants, defaultVariant = 0}: DeliveryOffer): number =>
  variants[defaultVariant] ? defaultVariant : 0;

/** Whether the order comes in one piece (0) or split (1). */
const getVariant = (offer: DeliveryOffer, wishes: Wishes): number => {
  const {variants} = offer;
  const proposed = getDefaultVariant(offer);
  const chosen = variants.findIndex(shipments => fits(shipments, toList(wishes)));
  return chosen < 0 || fits(variants[proposed], toList(wishes)) ? proposed : chosen;
};

/** Some extra services need another one, and some can't stand beside another one. */
export const isServiceBlocked = (
  {service_dependence, service_excluded}: ShipmentExtraService,
  chosen: readonly string[],
) =>
  toList(service_dependence).some(id => !chosen.includes(String(id))) ||
  toList(service_excluded).some(id => chosen.includes(String(id)));

const withoutBlocked = (services: ShipmentExtraService[]): ShipmentExtraService[] => {
  const ids = services.map(({id}) => String(id));
  const blocked = services.find(service => isServiceBlocked(service, ids));
  return blocked ? withoutBlocked(services.filter(service => service !== blocked)) : services;
};

/** Those that the server proposes count until the buyer has decided. Of a group the first one wanted is taken. */
export const chooseServices = (offered: ShipmentExtraService[], wanted?: string[]) => {
  const chosen = wanted
    ? wanted.flatMap(id => offered.find(service => String(service.id) === id) ?? [])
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

/** A point's own days hold where there is no day to choose. */
const getRange = (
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
  const known = costs.filter(cost => cost != null);
  return known.length ? Math.max(...known) : null;
};

const planShipment = (
  shipment: ShipmentWithDates,
  wish: OrderDeliveryDate | undefined,
  range?: DateModifier,
): OrderDeliveryDate => {
  const {type, stock_id, cost, company_code, dateSelector} = shipment;
  const {day, hours} = findChosenDate(dateSelector, wish);
  return {
    ...(type && {type}),
    ...(stock_id !== undefined && {stock_id}),
    ...day?.params,
    ...getRange(shipment, range),
    ...hours?.params,
    cost: getHighest(day?.params?.cost ?? cost, hours?.params?.cost),
    ...(company_code && {company_code}),
  };
};

/** While such a service is chosen, the delivery goes by the name of the company that does it. */
const getCompany = (shipments: ShipmentWithDates[], dates: OrderDeliveryDate[]) => {
  const chosen = dates.flatMap(({extra_services}) => extra_services ?? []);
  const areKnown = dates.every(({extra_services}) => extra_services);
  return shipments
    .flatMap(({extra_services}) => toList(extra_services))
    .filter(({id, is_preselected}) => (areKnown ? chosen.includes(String(id)) : is_preselected))
    .sort((one, other) => (other.id ?? 0) - (one.id ?? 0))
    .find(({replacement_company}) => replacement_company)?.replacement_company;
};

type DeliveryPlan = Pick<OrderRecord, 'delivery_dates' | 'is_express' | 'replaceDeliveryName'>;

/** Brings what the buyer wants in line with what is offered. A plan, planned again, is the same. */
export const planDelivery = (offer: DeliveryOffer, wishes: Wishes): DeliveryPlan => {
  const variant = getVariant(offer, wishes);
  const shipments = offer.variants[variant] ?? [];
  const dates = shipments.map((shipment, place): OrderDeliveryDate => {
    const wish = wishes?.[place];
    const wanted = wish?.extra_services;
    const extra_services = offer.services
      ? chooseServices(getOfferedServices(offer, shipment), wanted)
      : wanted;
    return {
      ...planShipment(shipment, wish, offer.point?.date_modifiers?.[variant]?.[place]),
      ...(extra_services && {extra_services}),
    };
  });
  const isExpress = shipments.some(
    ({dateSelector}, place) => findChosenDate(dateSelector, dates[place]).hours?.is_express,
  );
  return {
    delivery_dates: dates.length ? dates : undefined,
    is_express: isExpress ? 1 : undefined,
    replaceDeliveryName: getCompany(shipments, dates),
  };
};

/** Of each group only one service can be chosen. */
export const toggleService = (
  offered: ShipmentExtraService[],
  chosen: readonly string[],
  {id, group_id}: ShipmentExtraService,
): string[] => {
  if (chosen.includes(String(id))) {
    return chosen.filter(other => other !== String(id));
  }
  const rivals = offered.filter(other => group_id != null && other.group_id === group_id);
  return [...chosen.filter(other => !rivals.some(rival => String(rival.id) === other)), String(id)];
};
