import {fillDataWithStickyHeader, getDeliveriesId, getRelatedData} from './itemLists';

it.each([
  [
    'items without a delivery date',
    getDeliveriesId({7: {}}, [{id: 7}, {id: '8'}, {id: '9-1'}, {id: 0}]),
    [8],
  ],
  ['all items', getDeliveriesId({7: {}}, [{id: 7}, {id: 8}], {isAll: true}), [7, 8]],
  [
    'the indexes of items without a delivery date, except 0',
    getDeliveriesId({1: {}}, [{id: 7}, {id: 8}, {id: 9}], {isKeyedByIndex: true}),
    [2],
  ],
  ['both lists of related items, the second one first', getRelatedData([1], [2, 3]), [2, 3, 1]],
  ['the only list of related items', getRelatedData([1], null), [1]],
  [
    'a sticky header over a grid of cards',
    fillDataWithStickyHeader([5], 'cards'),
    ['stickyHeader', 'view', 5],
  ],
  ['a sticky header over an empty list', fillDataWithStickyHeader(null, 'row'), ['stickyHeader']],
])('returns %s', (_, list, expected) => expect(list).toEqual(expected));
