import type {
  DeliveryCategory,
  DeliveryPaymentType,
  DeliveryService,
  PickupPoint,
  Shipment,
  ShipmentExtraService,
  ShipmentServices,
} from 'App/api/records/delivery';
import type {JPOrganizer} from 'App/api/records/jp';
import type {OrderDeliveryDate, OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {roundToPrecision} from 'App/helpers/text/numbers';

const findService = (category: Maybe<DeliveryCategory>, id: Maybe<number>) =>
  (category?.items as Maybe<Record<string, DeliveryService>>)?.[`_${id}`];

/** Returns the delivery service with this id, whatever its category. Null if there is none. */
export const getDeliveryTypeById = (
  categories: Maybe<DeliveryCategory[]>,
  id: Maybe<number>,
): DeliveryService | null => {
  for (const category of toList(categories)) {
    const service = findService(category, id);
    if (service) {
      return service;
    }
  }
  return null;
};

/** Returns the id of the payment method if the delivery service supports it. */
export const getPaymentId = (
  categories: Maybe<DeliveryCategory[]>,
  serviceId: Maybe<number>,
  paymentTypeId: Maybe<number>,
): number | undefined =>
  getDeliveryTypeById(categories, serviceId)?.paymentTypes?.find(({id}) => id === paymentTypeId)
    ?.id;

/**
 * Returns the pickup points of a delivery service. A service of another company can have a single
 * point instead of a list.
 */
export const getPoints = (service: Maybe<Pick<DeliveryService, 'pickup_point'>>): PickupPoint[] => {
  const points = service?.pickup_point;
  if (Array.isArray(points)) {
    return points;
  }
  return points ? [points] : Constants.array;
};

export const getPickUpPoint = (
  service: Maybe<Pick<DeliveryService, 'pickup_point'>>,
  pointId: Maybe<number>,
) => (pointId == null ? undefined : getPoints(service).find(({id}) => id === pointId));

/**
 * Whether the category is selected. Also returns its selected service, or the category itself if
 * none of its services is selected.
 */
export const isDeliveryChecked = (
  serviceId: Maybe<number>,
  category: Maybe<DeliveryCategory>,
  isJP = false,
): {isChecked: boolean; delivery: Maybe<DeliveryService | DeliveryCategory>} => {
  const service = serviceId == null ? undefined : findService(category, serviceId);
  if (service) {
    return {isChecked: true, delivery: service};
  }
  // Ignore the id that the category of Russian Post shares with the courier service.
  const isCategoryChosen =
    serviceId != null &&
    serviceId !== Constants.deliveryCategories.russianPost &&
    serviceId === category?.id;
  return {isChecked: isCategoryChosen || Boolean(isJP && category?.isJP), delivery: category};
};

/** Title of the screen with the category's delivery services. */
export const getCategoryTitle = (category: Maybe<DeliveryCategory>) =>
  (category?.id === Constants.deliveryCategories.car && category.short_name) || category?.name;

export const isAnotherCompanyDelivery = (code: Maybe<string>) =>
  code === Constants.deliveryCodes.otherDelivery;

/** Returns the sum of the costs, or null if one of them is unknown. */
const sumCosts = (entries: {cost?: number | null}[]) =>
  entries.reduce<number | null>(
    (sum, {cost}) => (sum == null || cost == null ? null : roundToPrecision(sum + cost, 2)),
    0,
  );

const getJPDeliveryCost = (order: OrderRecord, organizers: Maybe<JPOrganizer[]>) => {
  const organizer = organizers?.find(({jp_purchase}) => jp_purchase?.id === order.jp_purchase_id);
  const delivery = order.jp_delivery_address_id
    ? organizer?.jp_address_delivery?.find(({id}) => id === order.jp_delivery_address_id)
    : organizer?.jp_pickup_delivery?.find(({id}) => id === order.jp_delivery_pickup_id);
  return delivery?.sum ?? null;
};

/**
 * Returns the cost of all shipments. If the pickup point has its own prices, they apply instead,
 * even if they are 0.
 */
const getShipmentsCost = (shipments: OrderDeliveryDate[], point: Maybe<PickupPoint>) => {
  const [together, split] = point?.cost_modifiers ?? [];
  const pointCosts = shipments.length > 1 ? (split ?? together) : together;
  return (pointCosts?.length ? sumCosts(pointCosts) : null) ?? sumCosts(shipments);
};

type ShipmentName = Pick<Shipment, 'type' | 'stock_id'>;

export const getShipmentKey = ({type, stock_id}: ShipmentName) => `${type}.${stock_id}`;

/**
 * Whether the extra services belong to the shipment. The server can list those of a "local"
 * shipment under "main".
 */
export const belongsToShipment = ({shipment_key}: ShipmentServices, shipment: ShipmentName) =>
  shipment_key === getShipmentKey(shipment) ||
  (shipment.type === 'local' && shipment_key === getShipmentKey({...shipment, type: 'main'}));

type ChosenExtraServices = Record<string, ShipmentExtraService & {price: number}>;

/**
 * Returns the selected extra services of all shipments and their total cost. If several shipments
 * have the same service, their prices are added up.
 */
const getExtraServices = (
  shipments: OrderDeliveryDate[],
  shipmentServices: Maybe<ShipmentServices[]>,
) => {
  const extraService: ChosenExtraServices = {};
  let extraServiceCost = 0;
  for (const shipment of shipments) {
    const chosen = toList(shipment.extra_services).map(String);
    const offered = shipmentServices?.find(services => belongsToShipment(services, shipment));
    for (const service of toList(offered?.items)) {
      if (!service.is_visible || !chosen.includes(String(service.id))) {
        continue;
      }
      const price = service.costs?.price ?? 0;
      extraServiceCost = roundToPrecision(extraServiceCost + price, 2);
      extraService[service.id] = {
        ...service,
        price: (extraService[service.id]?.price ?? 0) + price,
      };
    }
  }
  return {extraService, extraServiceCost};
};

/** Returns the cost of an order's delivery (null if unknown) and its selected extra services. */
export const getDeliveryTypeAndCost = (
  service: Maybe<DeliveryService>,
  order: Maybe<OrderRecord>,
  organizers?: Maybe<JPOrganizer[]>,
  shipmentServices?: Maybe<ShipmentServices[]>,
): {
  deliveryCost: number | null;
  extraService: ChosenExtraServices;
  extraServiceCost: number;
} => {
  const {deliveryCodes} = Constants;
  const noServices = {extraService: {}, extraServiceCost: 0};

  // Without a delivery service, the organiser of the joint purchase delivers the order.
  if (order?.jp_purchase_id && !order.deliveryTypeId) {
    return {deliveryCost: getJPDeliveryCost(order, organizers), ...noServices};
  }

  const point = getPickUpPoint(service, order?.pickup_point_id);
  const shipments = order?.delivery_dates ?? [];
  // Add up the costs of the shipments, except for Russian Post abroad, which has a single price for
  // the whole order.
  if (service && shipments.length > 0 && service.code !== deliveryCodes.internationalRussianPost) {
    return {
      deliveryCost: getShipmentsCost(shipments, point),
      ...getExtraServices(shipments, shipmentServices),
    };
  }

  // For Russian Post abroad, and for services without shipments, use the price of the point or the
  // service.
  const serviceCost = service?.code === deliveryCodes.manager ? 0 : service?.cost;
  return {
    deliveryCost: point?.cost_modifiers?.[0]?.[0]?.cost ?? serviceCost ?? null,
    ...noServices,
  };
};

/**
 * Returns the price to show, or null if only a manager can calculate it. With the prefix "от", this
 * is the price before the discount.
 */
export const getDeliveryCost = (
  hasPrefix: boolean,
  service: Maybe<Pick<DeliveryService, 'cost' | 'undiscounted_cost'>>,
) => (hasPrefix && service?.undiscounted_cost) || (service?.cost ?? null);

export const getPaymentsText = (types: Maybe<DeliveryPaymentType[]>) =>
  toList(types)
    .filter(type => !type.is_disabled)
    .map(({name}) => name)
    .join(', ');

/** Returns the codes of the companies that deliver the order if it isn't split. */
export const getShipmentCompanies = (shipmentTypes: Maybe<Shipment[][]>) =>
  shipmentTypes?.[0]
    ?.map(({company_code}) => company_code)
    .filter(Boolean)
    .join(',') || undefined;
