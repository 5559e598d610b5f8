import {rootReducer} from './rootReducer';
import {userActions} from './user';
import {reducer, selectWishRevision, wishActions} from './wish';
import {INITIAL_STATE} from './wish/state';

const {wishCollectionsSuccess, wishListChanged} = wishActions;

test('a later page of collections adds to them; without a page they come anew', () => {
  const first = reducer(INITIAL_STATE, wishCollectionsSuccess({items: [{id: 12, items_count: 7}]}));
  const page = {items: [{id: 12, name: 'Новое'}, {id: 13}], _meta: {currentPage: 2}};
  expect(reducer(first, wishCollectionsSuccess(page, 2)).collections).toEqual([
    {id: 12, items_count: 7},
    {id: 13},
  ]);
  expect(reducer(first, wishCollectionsSuccess(page)).collections).toEqual(page.items);
});

test('a list is out of date when it has changed, or the whole wish list has', () => {
  const start = rootReducer(undefined, {type: 'START'});
  const inCollection = rootReducer(start, wishListChanged(12));
  const inWhole = rootReducer(inCollection, wishListChanged());
  const left = rootReducer(inWhole, userActions.logoutSuccess());
  const read = (state: typeof start) =>
    [undefined, 12, 13].map(collectionId => selectWishRevision(state, collectionId));
  expect([inCollection, inWhole, left].map(read)).toEqual([
    [0, 1, 0],
    [1, 2, 1],
    [0, 0, 0],
  ]);
});
