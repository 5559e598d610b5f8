import type {DeliveryCategory, DeliveryService} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {normalizeText} from 'App/helpers/text/texts';
import {partition} from 'es-toolkit/array/partition';
import {uniq} from 'es-toolkit/array/uniq';
import {getPoints} from './deliveries';
import {getPointDates} from './pickupPointDates';
import {getPickupCode, getPickupPointCost, type PickupPointEntry} from './pickupPoints';

type FilterType = keyof typeof Constants.deliveryFilterTypes;

/** Selected values by filter. Filters without a selected value are undefined. */
export type PickupFilterSelection = {[Type in FilterType]?: readonly string[]};

export type PickupFilterItem = {
  label: string;
  /** Shorter label for the filter's chip. */
  shortLabel?: string;
  value: string;
  /** Empty for the chip that opens all filters. */
  queryParam: FilterType | '';
  isEnabled: boolean;
  isSelected: boolean;
};

export type PickupFilterGroup = {queryParam: FilterType; title: string; items: PickupFilterItem[]};

/** Properties of a delivery service that the filters depend on. */
export type PickupServiceInfo = Pick<DeliveryService, 'code' | 'group' | 'type'> & {
  company?: string;
  hasFreePoint: boolean;
  hasUnavailablePoint: boolean;
  minDeliveryDate: string | null;
};

/**
 * Returns the earliest date. Dates have the format "YYYY-MM-DD", so they can be compared as
 * strings.
 */
const getEarliest = (dates: Maybe<string>[]) =>
  dates.reduce<string | null>((min, date) => (date && (!min || date < min) ? date : min), null);

export const mapPickupPointsInfo = (
  services: Maybe<DeliveryCategory['items']>,
): PickupServiceInfo[] =>
  Object.values(services ?? {}).map(service => {
    const points = getPoints(service);
    const available = service.is_disabled ? [] : points.filter(point => !point.is_disabled);
    const hasUnavailablePoint = available.length < points.length;
    const serviceDate = service.min_delivery_date;
    return {
      code: service.code,
      group: service.group,
      type: service.type,
      company: service.filter_name,
      // Check the points instead of the service: they have their own prices, so a free service may
      // have no free point.
      hasFreePoint: available.some(point => getPickupPointCost(point, service) === 0),
      hasUnavailablePoint,
      minDeliveryDate: getEarliest([
        // If a point is unavailable, ignore the service's date, because it may be the date of that
        // point.
        hasUnavailablePoint ? null : serviceDate,
        ...available.map(point => getPointDates(point)?.min_date ?? serviceDate),
      ]),
    };
  });

const toSingleFilter = (
  item: Omit<PickupFilterItem, 'queryParam'> & {queryParam: FilterType},
): PickupFilterGroup => ({queryParam: item.queryParam, title: '', items: [item]});

/** Returns the chips: first the one that opens all filters, then the most important filters. */
const getPopularFilters = (
  filters: PickupFilterGroup[],
  selection: Maybe<PickupFilterSelection>,
): PickupFilterItem[] => {
  // Skip the chips of all delivery services except the marketplace's own.
  const chips = filters.flatMap(({queryParam, items}) =>
    queryParam === 'deliveryType'
      ? items.filter(({value}) => value === Constants.deliveryCodes.tavimart)
      : items,
  );
  const allFilters: PickupFilterItem = {
    label: '',
    value: '',
    queryParam: '',
    isEnabled: true,
    isSelected: Object.keys(selection ?? {}).length > 0,
  };
  return chips.length > 0 ? [allFilters, ...chips] : [];
};

const isFree = ({hasFreePoint}: PickupServiceInfo) => hasFreePoint;

/** Returns the earliest delivery date, or null if all services have the same one. */
const getFastestDate = (services: PickupServiceInfo[]) => {
  const dates = uniq(services.flatMap(({minDeliveryDate}) => minDeliveryDate || []));
  return dates.length > 1 ? getEarliest(dates) : null;
};

/** Returns which filters can be combined with the selected ones. */
const getEnabledFilters = (
  services: PickupServiceInfo[],
  {deliveryType: selectedCodes = [], freeDelivery, fastDelivery}: PickupFilterSelection,
) => {
  const fastestDate = getFastestDate(services);
  const isFastest = ({minDeliveryDate}: PickupServiceInfo) =>
    fastestDate !== null && minDeliveryDate === fastestDate;
  const canBeFreeAndFastest = services.some(service => isFree(service) && isFastest(service));
  const freeCodes = services.filter(isFree).map(getPickupCode);
  const fastestCodes = services.filter(isFastest).map(getPickupCode);

  /** Also true if the user hasn't selected any service. */
  const matchesSelection = (codes: Maybe<string>[]) =>
    selectedCodes.length === 0 || selectedCodes.some(code => codes.includes(code));

  const isFreeEnabled = () => {
    if (fastDelivery) {
      return canBeFreeAndFastest;
    }
    if (freeDelivery) {
      // The filter is already selected. Disable it if a selected service has no free point.
      return selectedCodes.every(code => freeCodes.includes(code));
    }
    return matchesSelection(freeCodes);
  };
  return {
    isFreeEnabled: isFreeEnabled(),
    isFastEnabled: freeDelivery ? canBeFreeAndFastest : matchesSelection(fastestCodes),
    isServiceEnabled: (code: string) =>
      (!freeDelivery || freeCodes.includes(code)) && (!fastDelivery || fastestCodes.includes(code)),
  };
};

/** Returns a filter value for each delivery service. Services with the same code share one. */
const getServiceItems = (
  services: PickupServiceInfo[],
  selectedCodes: readonly string[],
  isEnabled: (code: string) => boolean,
): PickupFilterItem[] => {
  const codes = uniq(services.flatMap(service => getPickupCode(service) ?? []));
  return codes.map(code => ({
    label: services.find(service => getPickupCode(service) === code)?.company ?? '',
    value: code,
    queryParam: 'deliveryType',
    isEnabled: isEnabled(code),
    isSelected: selectedCodes.includes(code),
  }));
};

/**
 * Returns the filters for pickup points, and the chips for the most important ones. Filters that
 * can't be combined with the selected ones are disabled.
 */
export const getPickupPointsFiltersList = (
  selection: Maybe<PickupFilterSelection>,
  services: Maybe<PickupServiceInfo[]>,
): {filters: PickupFilterGroup[]; popularFilters: PickupFilterItem[]} => {
  const infos = toList(services);
  const {accessibility, deliveryType, freeDelivery, fastDelivery} = selection ?? {};
  const {isFreeEnabled, isFastEnabled, isServiceEnabled} = getEnabledFilters(
    infos,
    selection ?? {},
  );

  const filters: PickupFilterGroup[] = [];
  if (infos.some(isFree)) {
    filters.push(
      toSingleFilter({
        queryParam: 'freeDelivery',
        label: 'Бесплатные',
        value: 'freeDelivery',
        isSelected: Boolean(freeDelivery),
        isEnabled: isFreeEnabled,
      }),
    );
  }
  const fastestDate = getFastestDate(infos);
  if (fastestDate) {
    filters.push(
      toSingleFilter({
        queryParam: 'fastDelivery',
        label: 'Быстрая доставка',
        shortLabel: 'Быстро',
        value: fastestDate,
        isSelected: Boolean(fastDelivery),
        isEnabled: isFastEnabled,
      }),
    );
  }
  if (infos.some(info => info.hasUnavailablePoint)) {
    filters.push(
      toSingleFilter({
        queryParam: 'accessibility',
        label: 'Недоступные',
        value: 'unavailable',
        isSelected: Boolean(accessibility),
        isEnabled: true,
      }),
    );
  }
  const serviceItems = getServiceItems(infos, deliveryType ?? [], isServiceEnabled);
  if (serviceItems.length > 1) {
    filters.push({queryParam: 'deliveryType', title: 'Службы доставки', items: serviceItems});
  }
  return {filters, popularFilters: getPopularFilters(filters, selection)};
};

/** Selects or deselects a filter value. Only one delivery date can be selected. */
export const setPickupPointsFilterList = (
  {type, value}: {type: FilterType; value: string},
  selection: Maybe<PickupFilterSelection>,
): PickupFilterSelection => {
  const {[type]: values = [], ...others} = selection ?? {};
  if (values.includes(value)) {
    const rest = values.filter(other => other !== value);
    return rest.length > 0 ? {...others, [type]: rest} : others;
  }
  return {...others, [type]: type === 'fastDelivery' ? [value] : [...values, value]};
};

/**
 * Returns the previously selected filters that are still available. The fastest delivery date
 * changes from day to day, so it is replaced with the new one.
 */
export const keepOfferedFilters = (
  selection: PickupFilterSelection,
  services: PickupServiceInfo[],
): PickupFilterSelection => {
  const kept: PickupFilterSelection = {};
  const {filters} = getPickupPointsFiltersList(selection, services);
  for (const {queryParam, items} of filters) {
    const selectedItems = items.filter(({isSelected}) => isSelected);
    // Keep the values that the user selected, even if they find nothing together. The new fastest
    // date isn't among them. Keep it only if it can be combined with the other filters.
    const keptItems = selectedItems.filter(
      ({value, isEnabled}) => selection[queryParam]?.includes(value) || isEnabled,
    );
    if (keptItems.length > 0) {
      kept[queryParam] = keptItems.map(({value}) => value);
    }
  }
  return kept;
};

const getEntryDate = (entry: PickupPointEntry) =>
  getPointDates(entry.pickup_point)?.min_date ?? entry.min_delivery_date;

/**
 * Returns the points that match the filters. Unavailable points are included only if
 * `accessibility` is set.
 */
export const setPickupPointsFilters = (
  entries: Maybe<PickupPointEntry[]>,
  selection: Maybe<PickupFilterSelection>,
) => {
  const {accessibility, deliveryType, freeDelivery, fastDelivery} = selection ?? {};

  let points = toList(entries);
  if (!accessibility) {
    points = points.filter(entry => !entry.isDisabled);
  }
  if (deliveryType) {
    // Also sort the points by service, in the order in which the user selected the services.
    const candidates = points;
    points = deliveryType.flatMap(code =>
      candidates.filter(entry => getPickupCode(entry) === code),
    );
  }
  if (freeDelivery) {
    points = points.filter(entry => entry.cost === 0);
  }
  if (fastDelivery) {
    points = points.filter(entry => getEntryDate(entry) === fastDelivery[0]);
  }
  return points;
};

const toWords = (text: string) =>
  normalizeText(text)
    .split(/[\s,.]+/)
    .filter(Boolean);

/**
 * Returns the points whose address and company contain all words of the query, in any order:
 * "ленина 50" finds "ул. Ленина, 50". Exact house numbers come first, before 150 and 50а.
 * Otherwise, the order stays the same.
 */
export const searchPickupPoints = (entries: PickupPointEntry[], query: string) => {
  const words = toWords(query);
  const numbers = words.filter(word => /^\d/.test(word));
  const matches = entries.filter(({name, subtitle}) => {
    const text = normalizeText(`${name} ${subtitle}`);
    return words.every(word => text.includes(word));
  });
  const isExactHouse = ({name}: PickupPointEntry) => {
    const parts = toWords(name ?? '');
    return numbers.every(number => parts.includes(number));
  };
  return partition(matches, isExactHouse).flat();
};
