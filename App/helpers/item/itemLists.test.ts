import {fillDataWithStickyHeader, getDeliveriesId, getRelatedData} from './itemLists';

it.each([
  [
    'delivery dates are requested only for items that have none yet',
    getDeliveriesId({7: {}}, [{id: 7}, {id: '8'}, {id: '9-1'}, {id: 0}]),
    [8],
  ],
  [
    'delivery dates can be requested for all items',
    getDeliveriesId({7: {}}, [{id: 7}, {id: 8}], {isAll: true}),
    [7, 8],
  ],
  [
    'if delivery dates are stored by item index, missing dates are requested by index, except for index 0',
    getDeliveriesId({1: {}}, [{id: 7}, {id: 8}, {id: 9}], {isKeyedByIndex: true}),
    [2],
  ],
  [
    'the second list of related items comes before the first one',
    getRelatedData([1], [2, 3]),
    [2, 3, 1],
  ],
  ['a missing list of related items is ignored', getRelatedData([1], null), [1]],
  [
    'a placeholder fills the row of a sticky header over a grid of cards',
    fillDataWithStickyHeader([5], 'cards'),
    ['stickyHeader', 'view', 5],
  ],
  [
    'an empty list still has its sticky header',
    fillDataWithStickyHeader(null, 'row'),
    ['stickyHeader'],
  ],
])('%s', (_, list, expected) => expect(list).toEqual(expected));
