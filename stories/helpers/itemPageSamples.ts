/*
 * Builds the store that an item's page needs besides the item itself. The data comes from the
 * fixtures of the API, with extra statuses and a tariff for cases to show. Breadcrumbs, delivery
 * terms, links and photos are stored by `id`, but orders, recommendations and counters by `sid`.
 * The selected city and the currency in the store must match `SCOPE`, or the terms and
 * recommendations count as belonging to another place.
 */
import type {ServerItem} from 'App/api/records/item';
import {Fixtures} from 'App/fixtures/Fixtures';
import {appResponses} from 'App/fixtures/responses/app';
import {itemResponses} from 'App/fixtures/responses/items';
import {getToday} from 'App/helpers/dates/timestamps';
import {keyBy} from 'es-toolkit/array/keyBy';
import {withStore} from './MockStore';

/** Item with the fields that the API sends for its own page. */
export const pageItem: ServerItem = Fixtures.getItem;

/**
 * An item without `sid` gets 0, so that the keys below are still numbers.
 */
const {id, sid = 0} = pageItem;
/**
 * Base for the other statuses: available, in stock and sold from one piece.
 */
const status = {id, sid, is_available_in_settlement: true, is_enough: true, min_qty: 1};
/**
 * Ids for stories that show a sale condition: an item with one of them gets the matching status
 * from the store.
 */
export const saleIds = {soldOut: 1, byWeight: 2, inSets: 3, withFee: 4};
/**
 * Each variant replaces the `id` but keeps the `sid` of the page's item. `keyBy` then makes one
 * record per `id`, so these ids must stay distinct.
 */
const statuses = [
  status,
  {...status, id: saleIds.soldOut, is_enough: false, balance: 0},
  {...status, id: saleIds.byWeight, is_weighted_goods: true},
  {...status, id: saleIds.inSets, is_price_unit: true, in_set: 10, retailPrice: 600},
  {
    ...status,
    id: saleIds.withFee,
    retail_fee_markup: {
      cost: 50,
      count: 5,
      count_label: 'от 5 шт.',
      templates: {
        price_title: '{cost} за комплектацию',
        modal_count_text: 'Бесплатно {count_label}',
      },
    },
  },
];

export const breadcrumbs = itemResponses.getItemBreadcrumbs(id, sid);
export const links = itemResponses.getProductLinks(id);

const terms = itemResponses.getShuttleTypeView(id, {});
/**
 * Undefined if there are no terms; the spread below then adds nothing.
 */
const courier = terms.items.at(-1);
/**
 * Copy of the last term with its own cost and conditions. It is appended to the terms, so the list
 * shows both.
 */
const baseTariff = {
  ...courier,
  cost: 690,
  messages: {baseTariff: 'Базовый тариф'},
  deliveryConditions: [{sum: 1000, markup: 390}],
};

/** City id, currency and day for which delivery terms and recommendations are valid. */
const SCOPE = `1 RUB ${getToday()}`;

/** Provides the data that an item's page loads in addition to the item. */
export const withItemPage = withStore({
  stuff: {
    isConnected: true,
    installmentInfo: appResponses.getInstallment,
    appManifest: appResponses.getManifest().data,
  },
  location: {selectedCity: {id: 1, name: 'Екатеринбург'}},
  user: {currency: {id: 1, name: 'RUB', grapheme: '₽'}},
  itemStatus: {list: {test: keyBy(statuses, known => known.id)}},
  catalog: {
    breadcrumbs: {[id]: breadcrumbs},
    itemOrdered: {[sid]: {userCanWriteReview: true}},
    itemRecommendations: {
      [sid]: {scope: SCOPE, strips: Fixtures.getAllItemRecommendations},
    },
    itemsViewDelivery: {[id]: {scope: SCOPE, terms: {items: [...terms.items, baseTariff]}}},
    productLinks: {[id]: links},
    counters: {[sid]: itemResponses.getItemCounter(sid)},
    photosReviews: {
      [id]: {
        items: [1, 2, 3, 4, 5].map(photo => ({id: photo, reviewId: photo, src: pageItem.img})),
      },
    },
  },
});
