import type {DeliveryCategory, DeliveryService, PickupPoint} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {formatNumber} from 'App/helpers/text/numbers';
import {getPoints, isAnotherCompanyDelivery} from './deliveries';

/**
 * Pickup point in a list or on the map: its delivery service, overwritten with the point's own
 * values.
 */
export type PickupPointEntry = Omit<DeliveryService, 'pickup_point'> & {
  pickup_point?: PickupPoint;
  pickup_point_id?: number;
  identifier?: string;
  address?: string;
  /** Whether the point belongs to the marketplace itself. */
  isZV?: boolean;
  isDisabled?: boolean;
  pos: {latitude?: number; longitude?: number};
  work_time?: string;
  /** Position of the point's delivery service among all services. */
  sort?: number;
};

const {partners, tavimartAvia, tavimart}: Record<string, string> = Constants.deliveryCodes;

/** Partner, air and car services are identified by their group, all others by their code. */
const isKnownByGroup = ({code, type}: Pick<DeliveryService, 'code' | 'type'>) =>
  code === partners || code === tavimartAvia || type === Constants.deliveryType.car;

export const getPickupCode = (service: Pick<DeliveryService, 'code' | 'type' | 'group'>) =>
  isKnownByGroup(service) ? service.group : service.code;

/**
 * Returns the single pickup point of an entry, or undefined for a service with a list of points.
 */
export const getSinglePoint = (service: Maybe<Pick<DeliveryService, 'pickup_point'>>) =>
  Array.isArray(service?.pickup_point) ? undefined : service?.pickup_point;

/**
 * Returns the price of a pickup point, or that of its service if the point has none.
 * `cost_modifiers[0][0]` is the price of an order in a single shipment, and can be 0. In the point's
 * other fields, 0 means that there is no price.
 */
export const getPickupPointCost = (
  point: Maybe<PickupPoint>,
  service: Maybe<Pick<DeliveryService, 'cost' | 'undiscounted_cost'>>,
  field: 'cost' | 'undiscounted_cost' = 'cost',
) => {
  if (point?.is_free_delivery) {
    return 0;
  }
  const listPrice = point?.price_in_list?.[field];
  if (listPrice) {
    return listPrice;
  }
  const shipmentPrice = point?.cost_modifiers?.[0]?.[0]?.[field];
  return shipmentPrice ?? (point?.[field] || service?.[field]);
};

/**
 * Whether the price is only a minimum and is shown as "от …". A pickup point with its own prices
 * determines this itself.
 */
export const checkPrefixInPrice = (
  service: Maybe<
    Pick<DeliveryService, 'id' | 'pickup_point' | 'has_price_prefix'> &
      Pick<PickupPointEntry, 'pickup_point_id'>
  >,
) => {
  const point = getSinglePoint(service);
  // The price of a point that doesn't accept all items never has the prefix.
  if (point?.delivery_restrictions) {
    return false;
  }
  const isPickup =
    service?.id === Constants.deliveryCategories.pickup || service?.pickup_point_id !== undefined;
  return Boolean(
    isPickup && point?.cost_modifiers ? point.has_price_prefix : service?.has_price_prefix,
  );
};

/** Returns whether and why a pickup point or its delivery service is unavailable. */
export const pickupPointStatus = (
  service: Maybe<Pick<DeliveryService, 'pickup_point' | 'messages' | 'is_disabled'>>,
) => {
  const point = getSinglePoint(service);
  const {templates, data} = point?.messages?.[0] ?? {};
  const reason = templates?.disabling_reason_text;
  const orderSum = data?.order_sum?.value;
  return {
    pickUpPointCostIsHidden: point?.is_cost_hidden ?? false,
    pickUpPointIsDisabled: point?.is_disabled ?? false,
    reasonText:
      reason && orderSum != null
        ? `${reason.replace('{order_sum}', () => formatNumber(orderSum, true))}${Constants.unicodeCharacter.noBreakSpace}₽`
        : '',
    deliveryDisabledReason: service?.messages?.[0]?.disabling_reason_text ?? '',
    deliveryIsDisabled: service?.is_disabled ?? false,
    deliveryRestrictions: point?.delivery_restrictions,
  };
};

/** Overwrites the values of a delivery service with those of one of its pickup points. */
const makeEntry = (
  service: DeliveryService,
  point: PickupPoint,
  sort: number,
): PickupPointEntry => ({
  ...service,
  name: point.address,
  address: point.address,
  isZV: service.code === tavimart,
  isDisabled: !!service.is_disabled || !!point.is_disabled,
  subtitle: service.name,
  identifier: `${service.id}_${point.id ?? 'default'}`,
  pickup_point_id: point.id,
  pickup_point: point,
  pos: {latitude: point.coordinates_array?.[0], longitude: point.coordinates_array?.[1]},
  work_time: point.work_time ?? '',
  cost: getPickupPointCost(point, service),
  undiscounted_cost: getPickupPointCost(point, service, 'undiscounted_cost'),
  sort,
});

/**
 * Creates a function that returns the position of a delivery service in the sorted list. Call it
 * once for each service, in the server's order.
 */
const createSortIndexes = () => {
  /** Codes of the previous services, with a single entry for each group. */
  const sortedCodes: Maybe<string>[] = [];
  return (service: DeliveryService): number => {
    const index = sortedCodes.indexOf(service.code);
    if (index >= 0) {
      return index;
    }
    const codeOrGroup = getPickupCode(service);
    const groupIndex = sortedCodes.indexOf(codeOrGroup);
    if (groupIndex >= 0) {
      // Other services of a group come after its first service.
      return groupIndex + 1;
    }
    sortedCodes.push(codeOrGroup);
    return sortedCodes.length - 1;
  };
};

export const mapPickupPoints = (services: Maybe<DeliveryCategory['items']>): PickupPointEntry[] => {
  const getSortIndex = createSortIndexes();
  return Object.values(services ?? {}).flatMap((service): PickupPointEntry[] => {
    const sort = getSortIndex(service);
    const points = getPoints(service);
    if (isAnotherCompanyDelivery(service.code)) {
      // This entry stands for any other delivery company, which has no place on the map.
      const [point] = points;
      const noPosition = {latitude: undefined, longitude: undefined};
      return point ? [{...service, pickup_point: point, pos: noPosition}] : [];
    }
    return points.map(point => makeEntry(service, point, sort));
  });
};

type SortValue = Maybe<string | number>;
type Order = (a: PickupPointEntry, b: PickupPointEntry) => number;

/**
 * Sorts smaller values first and missing ones last. Use an empty string to put an entry before all
 * others: it is smaller than any other string, and counts as 0 among numbers.
 */
const compare = (a: SortValue, b: SortValue) => {
  if (a == null || b == null) {
    return Number(a == null) - Number(b == null);
  }
  return Number(a > b) - Number(a < b);
};

const by =
  (getValue: (entry: PickupPointEntry) => SortValue): Order =>
  (a, b) =>
    compare(getValue(a), getValue(b));

const firstIf = (test: (entry: PickupPointEntry) => Maybe<boolean>): Order =>
  by(entry => (test(entry) ? 0 : 1));

const reversed =
  (order: Order): Order =>
  (a, b) =>
    order(b, a);

const inOrder =
  (orders: Order[]): Order =>
  (a, b) =>
    orders.reduce((result, order) => result || order(a, b), 0);

/**
 * Sorts pickup points or delivery services by cost or date. If `sortKey` begins with "-", the order
 * is descending. Some points always come first, above all the selected one.
 */
export const getSortedPickupPoints = (
  entries: Maybe<PickupPointEntry[]>,
  sortKey = 'cost',
  selectedId?: Maybe<number>,
) => {
  const isDescending = sortKey.includes('-');
  const field = (isDescending ? sortKey.slice(1) : sortKey) as 'cost' | 'min_delivery_date';
  // In ascending order, entries without a value come last, except for the marketplace's own points,
  // which come first.
  const byField = by(entry => entry[field] ?? (entry.code === tavimart ? '' : null));
  return [...toList(entries)].sort(
    inOrder([
      firstIf(entry => entry.pickup_point_id === selectedId),
      firstIf(entry => entry.pickup_point?.is_current_settlement),
      // The list next to the map contains unavailable points only if the user has selected their
      // filter. They are looking for these points then, so show them near the top.
      firstIf(entry => entry.isDisabled),
      firstIf(entry => entry.has_new),
      firstIf(entry => entry.pickup_point?.is_boost),
      isDescending ? reversed(byField) : byField,
      by(entry => entry.sort),
      by(entry => (entry.pickup_point?.is_branded ? 1 : 0)),
      // The marketplace's own points (`isZV`) first, the others by the letters of their address.
      by(entry => (entry.isZV ? '' : entry.name?.toLowerCase().replace(/[^a-zа-яё]/g, ''))),
    ]),
  );
};

/**
 * Sorts the user's saved points in place: the marketplace's own points first, then the other points
 * in its delivery group, then those of other companies. Unavailable points come last.
 */
export const sortSavedPickupPoint = (entries: Maybe<PickupPointEntry[]>) =>
  toList(entries).sort(
    by(({isDisabled, isZV, group}) => {
      if (isDisabled) {
        return 3;
      }
      if (isZV) {
        return 0;
      }
      return group === Constants.deliveryGroups.tavimart ? 1 : 2;
    }),
  );
