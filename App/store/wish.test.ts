/*
 * Runs actions through the root reducer and reads the results with the selectors of the
 * favourites, so both are tested together. Each state builds on the one before.
 */
import {itemStatusActions} from './itemStatus';
import {rootReducer} from './rootReducer';
import {userActions} from './user';
import {selectIsWished, selectWishRevision, wishActions} from './wish';

const {wishListChanged} = wishActions;

test('if favourites change in a known collection, only its list becomes stale; otherwise, all lists do', () => {
  const start = rootReducer(undefined, {type: 'START'});
  const inCollection = rootReducer(start, wishListChanged(12));
  const inWhole = rootReducer(inCollection, wishListChanged());
  const signedOut = rootReducer(inWhole, userActions.logoutSuccess());
  // Reads the revisions for all favourites, collection 12 and collection 13. A change without a
  // collection raises the shared counter, which is part of each sum, so 12 goes from 1 to 1 + 1 =
  // 2 and the others from 0 to 1.
  const read = (state: typeof start) =>
    [undefined, 12, 13].map(collectionId => selectWishRevision(state, collectionId));
  expect([inCollection, inWhole, signedOut].map(read)).toEqual([
    [0, 1, 0],
    [1, 2, 1],
    [0, 0, 0],
  ]);
});

test('the heart of a favourite is filled before its item status loads, and follows the status afterwards', () => {
  const start = rootReducer(undefined, {type: 'START'});
  const listed = rootReducer(start, wishActions.smallWishListSuccess({items: [{id: 5}]}));
  // The cart's list still contains item 5, but `hearts[5]` is now false, and the selector searches
  // the lists only if `hearts` has no value for the item.
  const removed = rootReducer(listed, itemStatusActions.updateWish(5, 0));
  expect([start, listed, removed].map(state => selectIsWished(state, 5))).toEqual([
    false,
    true,
    false,
  ]);
});
