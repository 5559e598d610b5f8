import {fillDataWithStickyHeader, getDeliveriesId, getRelatedData} from './itemLists';

it.each([
  [getDeliveriesId({7: {}}, [{id: 7}, {id: '8'}, {id: '9-1'}, {id: 0}]), [8]],
  [getDeliveriesId({7: {}}, [{id: 7}, {id: 8}], {isAll: true}), [7, 8]],
  [getDeliveriesId({1: {}}, [{id: 7}, {id: 8}, {id: 9}], {isByPlace: true}), [2]],
  [getRelatedData([1], [2, 3]), [2, 3, 1]],
  [getRelatedData([1], null), [1]],
  [fillDataWithStickyHeader([5], 'cards'), ['stickyHeader', 'view', 5]],
  [fillDataWithStickyHeader(null, 'row'), ['stickyHeader']],
])('returns the list %j', (list, expected) => expect(list).toEqual(expected));
