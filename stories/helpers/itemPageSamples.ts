import type {ServerItem} from 'App/api/records/item';
import {appAnswers} from 'App/fixtures/answers/app';
import {itemAnswers} from 'App/fixtures/answers/items';
import {Fixtures} from 'App/fixtures/Fixtures';
import {withStore} from './MockStore';

/** An item as its own page gets it. */
export const pageItem: ServerItem = Fixtures.getItem;

const {id, sid = 0} = pageItem;
const status = {id, sid, is_available_in_settlement: true, is_enough: true, min_qty: 1};
export const soldOutId = 1;
const soldOut = {...status, id: soldOutId, is_enough: false, balance: 0};

export const breadcrumbs = itemAnswers.getItemBreadcrumbs(id, sid);
export const links = itemAnswers.getProductLinks(id);

const terms = itemAnswers.getShuttleTypeView(id);
const courier = terms.items.at(-1);
const baseTariff = {
  ...courier,
  cost: 690,
  messages: {baseTariff: 'Базовый тариф'},
  deliveryConditions: [{sum: 1000, markup: 390}],
};

/** All that an item's page has loaded beside the item. */
export const withItemPage = withStore({
  stuff: {
    isConnected: true,
    installmentInfo: appAnswers.getInstallment,
    appManifest: appAnswers.getManifest().data,
  },
  location: {selectedCity: {id: 1, name: 'Екатеринбург'}},
  user: {currency: {id: 1, name: 'RUB', grapheme: '₽'}},
  itemStatus: {list: {test: {[id]: status, [soldOutId]: soldOut}}},
  catalog: {
    breadcrumbs: {[id]: breadcrumbs},
    itemOrdered: {[sid]: {userCanWriteReview: true}},
    itemRecommendations: {[sid]: Fixtures.getAllItemRecommendations},
    itemsViewDelivery: {[id]: {place: '1 RUB', terms: {items: [...terms.items, baseTariff]}}},
    productLinks: {[id]: links},
    counters: {[sid]: itemAnswers.getItemCounter(sid)},
    photosReviews: {
      [id]: {
        items: [1, 2, 3, 4, 5].map(photo => ({id: photo, reviewId: photo, src: pageItem.img})),
      },
    },
  },
});
