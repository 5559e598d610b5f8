import {getTransformedReview, getTransformedReviews} from 'App/helpers/item/reviews';
import {type Fields, isRecord, toRecords} from 'App/helpers/server/coerce';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omitBy} from 'es-toolkit/object/omitBy';
import {isNull} from 'es-toolkit/predicate/isNull';
import type {ApiRequest} from './request';

const PAGING = ['meta', '_meta'];
/** Response fields that are removed if they are null. Most of them are lists. */
const PAGE_FIELDS = [
  ...PAGING,
  'items',
  'filters',
  'blocks',
  'trademarks',
  'suggestions',
  'suggest',
  'top',
  'bottom',
];

const withoutNullEntries = (value: unknown) =>
  Array.isArray(value) ? value.filter(entry => entry !== null) : value;

/**
 * Removes the fields in `PAGE_FIELDS` that are null, and null values in lists and paging. Other
 * fields stay null: if a response is merged into an older object, null clears the old value.
 */
export const pageResponseTransform = (data: unknown): unknown => {
  if (!isRecord(data)) {
    return withoutNullEntries(data);
  }
  const page: Fields = mapValues(
    omitBy(data, (value, field) => value === null && PAGE_FIELDS.includes(field)),
    withoutNullEntries,
  );
  for (const field of PAGING) {
    if (isRecord(page[field])) {
      page[field] = omitBy(page[field], isNull);
    }
  }
  return page;
};

/** Converts a single review, or all reviews in a list, to the names that the app uses. */
export const reviewResponseTransform = (data: unknown, {verb, path}: ApiRequest): unknown => {
  if (!path.startsWith('/item-comment/') || !isRecord(data)) {
    return data;
  }
  const reviews = toRecords(data.items);
  if (verb !== 'get' || !reviews) {
    return getTransformedReview(data);
  }
  const {_links, _has_own_comment, ...page} = data;
  return {...page, items: getTransformedReviews(reviews)};
};

const toSettlement = ({contact_phone, ...settlement}: Fields): Fields => ({
  ...settlement,
  phone: contact_phone,
});

export const settlementResponseTransform = (data: unknown, {path}: ApiRequest): unknown => {
  if (!path.startsWith('/settlement/') || !isRecord(data)) {
    return data;
  }
  const settlements = toRecords(data.items);
  return settlements ? {...data, items: settlements.map(toSettlement)} : toSettlement(data);
};

/**
 * Turns the list of a delivery type's services into an object with keys such as "_12", from their
 * ids. The "_" keeps the services in order, because JavaScript sorts numeric keys.
 */
const withServicesById = (type: Fields): Fields => {
  const services = toRecords(type.items);
  if (!services) {
    return type;
  }
  return {...type, items: Object.fromEntries(services.map(service => [`_${service.id}`, service]))};
};

/** Converts delivery types, so that the app can look up their services by id. */
export const getDeliveryTypesResponseTransform = (
  data: unknown,
  {verb, path}: ApiRequest,
): unknown => {
  if (verb !== 'get' || !path.startsWith('/delivery-type/') || !isRecord(data)) {
    return data;
  }
  const types = toRecords(data.items);
  return types ? {...data, items: types.map(withServicesById)} : data;
};

/**
 * Flattens an item's breadcrumbs into one list: first the parent categories, then the item's own
 * category and its siblings.
 */
export const breadcrumbsResponseTransform = (data: unknown, {path}: ApiRequest): unknown => {
  const categories = toRecords(data) ?? [];
  const itemCategory = categories.at(-1);
  if (!itemCategory || !path.startsWith('/item-breadcrumbs/')) {
    return data;
  }
  const parents = categories.slice(0, -1).map((category, index) => ({
    name: category.name,
    id: category.id,
    slug: category.slug,
    is_leaf: category.is_leaf,
    is_only_for_legal_entities: category.is_only_for_legal_entities,
    level: index + 1,
  }));
  const level = parents.length + 1;
  const {name, id, slug, is_only_for_legal_entities} = itemCategory;
  const siblings = (toRecords(itemCategory.siblings) ?? []).map(
    (sibling): Fields => ({
      ...sibling,
      level,
      slug: sibling.id === id ? slug : sibling.slug,
    }),
  );
  const isAmongSiblings = siblings.some(sibling => sibling.id === id);
  if (isAmongSiblings) {
    return [...parents, ...siblings];
  }
  return [...parents, {name, id, slug, level, is_only_for_legal_entities}, ...siblings];
};
