import type {ServerItem} from 'App/api/records/item';
import {Fixtures} from 'App/fixtures/Fixtures';
import {withStore} from './MockStore';

/** An item as its own page gets it. */
export const pageItem: ServerItem = Fixtures.getItem;

const {id, sid = 0} = pageItem;
const status = {id, sid, is_available_in_settlement: true, is_enough: true, min_qty: 1};

/** All that an item's page has loaded beside the item. */
export const withItemPage = withStore({
  stuff: {isConnected: true},
  itemStatus: {list: {test: {[id]: status}}},
  catalog: {
    itemOrdered: {[sid]: {userCanWriteReview: true}},
    photosReviews: {
      [id]: {
        items: [1, 2, 3, 4, 5].map(photo => ({id: photo, reviewId: photo, src: pageItem.img})),
      },
    },
  },
});
