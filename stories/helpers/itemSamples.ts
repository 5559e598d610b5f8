/*
 * Gathers items of various kinds from the fixtures and gives them statuses in a mock store. Items
 * are in stock except `outOfStock`. Samples based on `Fixtures.item` get their own ids, since a
 * shared id would mean a shared status.
 */
import type {ItemStatus, ServerItem} from 'App/api/records/item';
import {Fixtures} from 'App/fixtures/Fixtures';
import {keyBy} from 'es-toolkit/array/keyBy';
import {withStore} from './MockStore';

const {items = []} = Fixtures.getRecommendations;
/**
 * Picked by position, so the order of the category fixture decides which item gets which name.
 */
const [hit, discounted, withVariants, forLegalEntities, forAdults] = Fixtures.categoryItems.items;

const sample: ServerItem = {
  id: 7584744,
  name: 'Перчатки',
  img: Fixtures.item.img,
  price: 29.7,
  oldPrice: 48,
};
/**
 * Long name and six-digit prices, to show how a layout copes with them.
 */
const longName: ServerItem = {
  ...Fixtures.item,
  id: 3,
  name: 'Набор контейнеров для хранения сыпучих продуктов с герметичной крышкой, 12 предметов',
  prices: {main: 128990.5, old: 148990},
  price: 128990.5,
  oldPrice: 148990,
};

/** Items with the fields that the API sends for lists and recommendations. */
export const itemSamples = {
  sample,
  longName,
  adult: {...Fixtures.item, id: 4, isAdult: true},
  outOfStock: {...Fixtures.item, id: 5},
  items,
};

/** One item of each kind, with the fields that the API sends for a category. */
export const categoryItems = {
  hit,
  discounted,
  withVariants,
  forLegalEntities,
  forAdults,
} as Record<'hit' | 'discounted' | 'withVariants' | 'forLegalEntities' | 'forAdults', ServerItem>;

const inStock: ItemStatus = {is_available_in_settlement: true, is_enough: true, min_qty: 1};
const {adult, outOfStock} = itemSamples;
/**
 * `outOfStock` comes last because `keyBy` keeps the last record of a repeated id.
 */
const statuses: ItemStatus[] = [
  ...[sample, longName, adult, Fixtures.item, ...items, ...Fixtures.categoryItems.items].map(
    ({id}) => ({...inStock, id}),
  ),
  {id: outOfStock.id, is_available_in_settlement: true, is_enough: false, balance: 0},
];

export const itemStatuses = keyBy(statuses, ({id}) => `${id}`);

export const withItemStatuses = withStore({
  stuff: {isConnected: true},
  itemStatus: {list: {test: itemStatuses}},
});
