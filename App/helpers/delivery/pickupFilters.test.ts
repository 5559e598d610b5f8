/*
 * Checks how delivery services turn into filters, and how those filters and a search text narrow
 * the list of pickup points. The records take two paths: `mapPickupPointsInfo` sums up each
 * service for the filter list and for restoring a selection, while `mapPickupPoints` creates the
 * entries that are filtered and searched. Both paths must agree on what is free and available.
 * Several tests share `services`, so changing a price, date or disabled flag there shifts the
 * expectations of more than one test.
 */
import type {DeliveryService} from 'App/api/records/delivery';
import {
  getPickupPointsFiltersList,
  keepOfferedFilters,
  mapPickupPointsInfo,
  type PickupFilterSelection,
  searchPickupPoints,
  setPickupPointsFilterList,
  setPickupPointsFilters,
} from './pickupFilters';
import {mapPickupPoints} from './pickupPoints';

/**
 * A single modifier, so `getPointDates` reads `date_modifiers[0][0]`. With two modifiers, it would
 * read the second.
 */
const on = (min_date: string) => ({date_modifiers: [[{min_date}]]});
const closed = {is_disabled: true};

/**
 * Only the first service is free and has an unavailable point, and only the second has the
 * earliest date, 2024-05-03. No service is both free and fastest, so these two filters exclude
 * each other. The dates must differ, because there is no filter for the fastest delivery if all
 * services share one date.
 */
const services: DeliveryService[] = [
  {
    id: 1,
    code: 'tavimart',
    filter_name: 'Тавимарт',
    cost: 0,
    min_delivery_date: '2024-05-04',
    pickup_point: [
      {id: 1, address: 'Мира, 1'},
      {id: 2, address: 'Ленина, 2', ...closed},
    ],
  },
  {
    id: 2,
    code: 'partners',
    group: 'boxes',
    filter_name: 'Ящики',
    cost: 100,
    pickup_point: [{id: 3, address: 'Мира, 3', ...on('2024-05-03')}],
  },
  {
    id: 3,
    code: 'by_car',
    type: 'car',
    group: 'cars',
    filter_name: 'Машина',
    cost: 100,
    min_delivery_date: '2024-05-04',
    pickup_point: [{id: 4, address: 'Площадь'}],
  },
];

describe('summary of a delivery service', () => {
  // The service's date, 2024-05-01, is earlier than the date of any point below. It would win if
  // it weren't ignored as soon as one point is unavailable.
  const summarize = (...pickup_point: object[]) =>
    mapPickupPointsInfo([{id: 1, min_delivery_date: '2024-05-01', pickup_point}])[0];

  it('a delivery service is summarized with the earliest date of its available pickup points', () => {
    const open = on('2024-05-03');
    for (const points of [
      [open, closed],
      [closed, open],
      [on('2024-05-05'), closed, open],
    ]) {
      expect(summarize(...points)?.minDeliveryDate).toBe('2024-05-03');
    }
    // Without an available point, no date is left to compare, so the result is null instead of the
    // service's date.
    expect(summarize(closed)).toMatchObject({minDeliveryDate: null, hasUnavailablePoint: true});
  });
});

// The last column contains the ids of the points that the filter finds. In the second row, point 1
// inherits the price 90 and only point 2 is free. In the third, the point's own price of 9
// overrides the service's 0.
it.each<[string, Partial<DeliveryService>, number[]]>([
  ['finds the pickup points of a free delivery service', {cost: 0, pickup_point: [{id: 1}]}, [1]],
  [
    'finds a free pickup point even if its delivery service costs something',
    {cost: 90, pickup_point: [{id: 1}, {id: 2, is_free_delivery: true}]},
    [2],
  ],
  [
    'is hidden if a free delivery service has only paid pickup points',
    {cost: 0, pickup_point: [{cost_modifiers: [[{cost: 9}]]}]},
    [],
  ],
  ['is hidden if the only free pickup point is unavailable', {cost: 0, pickup_point: [closed]}, []],
  [
    'is hidden if the only free delivery service is unavailable',
    {cost: 0, is_disabled: true, pickup_point: [{id: 1}]},
    [],
  ],
])('the filter for free delivery %s', (_, fields, found) => {
  const offered = [{id: 1, ...fields}];
  const {filters} = getPickupPointsFiltersList({}, mapPickupPointsInfo(offered));
  const free = setPickupPointsFilters(mapPickupPoints(offered), {freeDelivery: ['freeDelivery']});
  expect(free.map(({pickup_point_id}) => pickup_point_id)).toEqual(found);
  // The filter is offered exactly if it finds a point. The summary and the entries calculate this
  // separately, so a change to the price or availability rules in one of them fails here.
  expect(filters.some(({queryParam}) => queryParam === 'freeDelivery')).toBe(found.length > 0);
});

describe('list of filters', () => {
  const list = (selection: PickupFilterSelection, of = services) =>
    getPickupPointsFiltersList(selection, mapPickupPointsInfo(of));
  const enabled = (selection: PickupFilterSelection) =>
    list(selection).filters.flatMap(({items}) =>
      items.filter(({isEnabled}) => isEnabled).map(({label}) => label),
    );

  it('pickup points have filters for price, date, availability and service, but a single paid point has none', () => {
    const {filters, popularFilters} = list({});
    // The services with the codes "partners" and "by_car" appear as "boxes" and "cars", because
    // `getPickupCode` identifies partner and car services by their group.
    expect(filters.map(({queryParam, items}) => [queryParam, ...items.map(i => i.value)])).toEqual([
      ['freeDelivery', 'freeDelivery'],
      ['fastDelivery', '2024-05-03'],
      ['accessibility', 'unavailable'],
      ['deliveryType', 'tavimart', 'boxes', 'cars'],
    ]);
    // The chip with the empty label opens all filters. Of the three services, only the
    // marketplace's own gets a chip.
    expect(popularFilters.map(({label}) => label)).toEqual([
      '',
      'Бесплатные',
      'Быстрая доставка',
      'Недоступные',
      'Тавимарт',
    ]);
    // Only the car service is left: it is paid, has a single date and no unavailable point, and
    // one service leaves nothing to choose from. Without other chips, the one that opens all
    // filters is omitted, too.
    expect(list({}, services.slice(2))).toEqual({filters: [], popularFilters: []});
  });

  it('the company filter lists each delivery company, even if two services share a group', () => {
    const shared = [
      {id: 1, code: 'a', group: 'g', filter_name: 'А'},
      {id: 2, code: 'b', group: 'g', filter_name: 'Б'},
      {id: 3, code: 'c', group: 'h', filter_name: 'В'},
    ];
    // These services have no points, so there is no filter for price, date or availability, and
    // the services are the first group.
    const items = list({}, shared).filters[0]?.items;
    expect(items?.map(({label, value}) => label + value)).toEqual(['Аa', 'Бb', 'Вc']);
  });

  // Selecting services adds their points together, so "cars" leaves the other services enabled,
  // but disables the free and fastest filters, which the car service doesn't match. With "boxes"
  // and "tavimart", one service is the fastest and the other is free, so each filter still finds
  // something. The filter for unavailable points is never disabled.
  it.each<[string, PickupFilterSelection, string[]]>([
    [
      'without a selection',
      {},
      ['Бесплатные', 'Быстрая доставка', 'Недоступные', 'Тавимарт', 'Ящики', 'Машина'],
    ],
    [
      'with free delivery selected',
      {freeDelivery: ['freeDelivery']},
      ['Бесплатные', 'Недоступные', 'Тавимарт'],
    ],
    [
      'with the fastest delivery selected',
      {fastDelivery: ['2024-05-03']},
      ['Быстрая доставка', 'Недоступные', 'Ящики'],
    ],
    [
      'with one selected service',
      {deliveryType: ['cars']},
      ['Недоступные', 'Тавимарт', 'Ящики', 'Машина'],
    ],
    [
      'with two selected services',
      {deliveryType: ['boxes', 'tavimart']},
      ['Бесплатные', 'Быстрая доставка', 'Недоступные', 'Тавимарт', 'Ящики', 'Машина'],
    ],
  ])('%s, only filters that find a pickup point are enabled', (_, selection, labels) => {
    expect(enabled(selection)).toEqual(labels);
  });
});

it('the user can filter pickup points by several delivery services, but only by one delivery date', () => {
  const toggle = setPickupPointsFilterList;
  const first = toggle({type: 'fastDelivery', value: '1'}, {});
  expect(toggle({type: 'fastDelivery', value: '2'}, first)).toEqual({fastDelivery: ['2']});
  // The key is removed instead of keeping an empty list, because an empty list would still count
  // as a selected filter.
  expect(toggle({type: 'fastDelivery', value: '1'}, first)).toEqual({});
  const both = toggle({type: 'deliveryType', value: 'b'}, {deliveryType: ['a']});
  // A new value goes to the end. This order matters, because the points are later listed in the
  // order of the selected services.
  expect(both).toEqual({deliveryType: ['a', 'b']});
  expect(toggle({type: 'deliveryType', value: 'a'}, both)).toEqual({deliveryType: ['b']});
});

// The old date 2024-05-02 isn't offered any more, so the new date takes its place only if its
// filter is enabled. With free delivery selected it is disabled, because the fastest service costs
// 100. Values that the user selected and that are still offered stay even if they are disabled,
// such as free delivery together with "boxes".
it.each<[string, PickupFilterSelection, PickupFilterSelection]>([
  [
    'uses the new fastest delivery date',
    {fastDelivery: ['2024-05-02']},
    {fastDelivery: ['2024-05-03']},
  ],
  [
    'removes the fastest date if its delivery isn’t free',
    {freeDelivery: ['freeDelivery'], fastDelivery: ['2024-05-02']},
    {freeDelivery: ['freeDelivery']},
  ],
  [
    'keeps available filters that find nothing together',
    {freeDelivery: ['freeDelivery'], deliveryType: ['boxes']},
    {freeDelivery: ['freeDelivery'], deliveryType: ['boxes']},
  ],
  ['keeps only available services', {deliveryType: ['post', 'cars']}, {deliveryType: ['cars']}],
  ['removes a service that is no longer available', {deliveryType: ['post']}, {}],
])('restoring the previously selected pickup point filters %s', (_, selection, kept) => {
  expect(keepOfferedFilters(selection, mapPickupPointsInfo(services))).toEqual(kept);
});

// Point 2 is free, too, but unavailable, so it appears only if `accessibility` is set. Points 1
// and 4 both arrive on 2024-05-04, and the search text then leaves only point 1.
it.each<[string, PickupFilterSelection, string, number[]]>([
  ['all available points', {}, '', [1, 3, 4]],
  [
    'unavailable points, too, if their filter is selected',
    {accessibility: ['unavailable']},
    '',
    [1, 2, 3, 4],
  ],
  [
    'the points of the selected services, in the order of selection',
    {deliveryType: ['cars', 'boxes']},
    '',
    [4, 3],
  ],
  ['free points', {freeDelivery: ['freeDelivery']}, '', [1]],
  ['points with the fastest delivery', {fastDelivery: ['2024-05-03']}, '', [3]],
  [
    'points that match both a filter and the search text',
    {fastDelivery: ['2024-05-04']},
    'мИРА',
    [1],
  ],
  ['points with the searched words in any order', {}, '3 мира', [3]],
])('the list of pickup points shows %s', (_, selection, query, expected) => {
  const entries = mapPickupPoints(services);
  // An empty query has no words, so every point matches and the order of the filtered points stays
  // the same.
  const shown = searchPickupPoints(setPickupPointsFilters(entries, selection), query);
  expect(shown.map(({pickup_point_id}) => pickup_point_id)).toEqual(expected);
});

// All four houses contain "7", but only house 2 has it as a separate word: "7/2" isn't split at
// the slash. Without a number in the query, every match counts as exact, so nothing moves.
it.each([
  ['lists the exact house first', 'пушкина 7', [2, 1, 3, 4]],
  ['finds a house with a letter, regardless of case', 'Пушкина, д.7А', [4]],
  ['keeps the order of the points if it contains no house number', 'пушкина', [1, 2, 3, 4]],
])('a search for pickup points %s', (_, query, expected) => {
  const houses = ['37', '7', '7/2', '7а'];
  const points = houses.map((house, index) => ({
    id: index + 1,
    pos: {},
    name: `ул. Пушкина, д. ${house}`,
  }));
  expect(searchPickupPoints(points, query).map(({id}) => id)).toEqual(expected);
});
