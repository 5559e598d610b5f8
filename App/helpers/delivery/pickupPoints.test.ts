/*
 * Checks how delivery services become a list of pickup points, and how a point's price, its "от"
 * prefix, the reason why it is unavailable and its place in the list are determined. In most of
 * these, a point's own values compete with those of its service, so the test data gives the two
 * different values to show which one wins.
 */
import type {DeliveryService} from 'App/api/records/delivery';
import {
  checkPrefixInPrice,
  getPickupPointCost,
  getSortedPickupPoints,
  mapPickupPoints,
  type PickupPointEntry,
  pickupPointStatus,
  sortSavedPickupPoint,
} from './pickupPoints';

/**
 * `id` belongs to the delivery service and is the same in all entries, so the tests tell points
 * apart by `pickup_point_id`.
 */
const entry = (id: number, fields: Partial<PickupPointEntry> = {}): PickupPointEntry => ({
  id: 1,
  pickup_point_id: id,
  pos: {},
  ...fields,
});
const ids = (entries: PickupPointEntry[]) => entries.map(({pickup_point_id}) => pickup_point_id);

it('the list of pickup points contains the points of all delivery services, in the order of the services', () => {
  const services: DeliveryService[] = [
    {
      id: 1,
      code: 'tavimart',
      name: 'Тавимарт',
      cost: 90,
      pickup_point: [{id: 5, address: 'Мира, 1', coordinates_array: [56, 60]}, {}],
    },
    {id: 2, code: 'boxes', pickup_point: [{id: 6}]},
    {id: 3, code: 'partners', group: 'a', pickup_point: [{id: 7}]},
    {id: 4, code: 'partners', group: 'a', pickup_point: [{id: 8}]},
    {id: 5, code: 'other_delivery', pickup_point: {id: 9}},
    {id: 6, code: 'empty'},
  ];
  const entries = mapPickupPoints(services);
  // Both partner services share group "a": the first takes position 2, and the second gets the
  // position after it, 3. A point without an id is identified as "default". The entry for other
  // delivery companies has neither an identifier nor a position, and a service without points adds
  // nothing.
  expect(entries.map(({identifier, sort}) => [identifier, sort])).toEqual([
    ['1_5', 0],
    ['1_default', 0],
    ['2_6', 1],
    ['3_7', 2],
    ['4_8', 3],
    [undefined, undefined],
  ]);
  expect(entries[0]).toMatchObject({
    name: 'Мира, 1',
    subtitle: 'Тавимарт',
    isZV: true,
    isDisabled: false,
    cost: 90,
    pos: {latitude: 56, longitude: 60},
    work_time: '',
  });
  expect(mapPickupPoints(null)).toEqual([]);
});

it("a pickup point's own delivery price overrides the price of its delivery service", () => {
  const service = {cost: 40};
  // The 0 in `price_in_list` means that there is no price, so 20 applies. In `cost_modifiers`, 0
  // is a real price and must not fall through to 30.
  const modified = {price_in_list: {cost: 0}, cost_modifiers: [[{cost: 20}]], cost: 30};
  expect(getPickupPointCost({...modified, price_in_list: {cost: 10}}, service)).toBe(10);
  expect(getPickupPointCost(modified, service)).toBe(20);
  expect(getPickupPointCost({cost_modifiers: [[{cost: 0}]], cost: 30}, service)).toBe(0);
  expect(getPickupPointCost({cost: 30}, service)).toBe(30);
  expect(getPickupPointCost({}, service)).toBe(40);
  expect(getPickupPointCost({is_free_delivery: true, cost: 30}, service)).toBe(0);
});

it('an unavailable pickup point shows the minimum order sum that it requires', () => {
  const templates = {disabling_reason_text: 'Доступно от {order_sum}'};
  const status = (message: object) => pickupPointStatus({pickup_point: {messages: [message]}});
  expect(status({templates, data: {order_sum: {value: 3000}}}).reasonText).toBe(
    'Доступно от 3\u00a0000\u00a0₽',
  );
  // Without an order sum there is no text at all, so the user never sees the raw placeholder.
  expect(status({templates}).reasonText).toBe('');
  expect(pickupPointStatus(undefined)).toMatchObject({reasonText: '', deliveryIsDisabled: false});
});

/**
 * Only the point has the prefix here, not its service. The courier service has no
 * `pickup_point_id`, so its own missing prefix counts. Even empty restrictions suppress the
 * prefix.
 */
const fromPoint = {cost_modifiers: [[{cost: 90}]], has_price_prefix: true};
it.each([
  {
    name: 'a pickup point with a minimum price starts with "от"',
    service: entry(7, {pickup_point: fromPoint}),
    isLowest: true,
  },
  {
    name: 'a pickup point without its own prices starts with "от" if its service has that prefix',
    service: entry(7, {has_price_prefix: true}),
    isLowest: true,
  },
  {
    name: 'a courier service ignores the "от" of a pickup point',
    service: {id: 3, pickup_point: fromPoint},
    isLowest: false,
  },
  {
    name: 'a restricted pickup point never starts with "от"',
    service: entry(7, {pickup_point: {...fromPoint, delivery_restrictions: {}}}),
    isLowest: false,
  },
])('the delivery price of $name', ({service, isLowest}) => {
  expect(checkPrefixInPrice(service)).toBe(isLowest);
});

describe('sorted list of points', () => {
  // Points 6, 7 and 8 have the highest prices, so only the rules that come before the price can
  // put them first. Points 1 and 5 cost the same and are ordered by address.
  const points = [
    entry(1, {cost: 100, name: 'ул. Я'}),
    entry(2, {cost: 300}),
    entry(3, {cost: null}),
    entry(4, {code: 'tavimart', isZV: true}),
    entry(5, {cost: 100, name: 'ул. А'}),
    entry(6, {cost: 500, has_new: true}),
    entry(7, {cost: 900, pickup_point: {is_current_settlement: true}}),
    entry(8, {cost: 700}),
  ];
  // Point 4 has no price but belongs to the marketplace, so it counts as the cheapest, while point
  // 3 counts as the most expensive. Descending order reverses only the price comparison: 5 stays
  // before 1.
  it.each([
    ['ascending', 'cost', [8, 7, 6, 4, 5, 1, 2, 3]],
    ['descending', '-cost', [8, 7, 6, 3, 2, 5, 1, 4]],
  ])(
    'the selected pickup point comes first, then local and new points, then the others in %s order of price',
    (_, sortKey, expected) => {
      expect(ids(getSortedPickupPoints(points, sortKey, 8))).toEqual(expected);
    },
  );
});

it("of the saved pickup points, the marketplace's own come first and unavailable ones last", () => {
  const saved = [
    entry(1, {isZV: true, isDisabled: true}),
    entry(2),
    entry(3, {group: 'tavimart'}),
    entry(4, {isZV: true}),
    entry(5),
  ];
  // Points 2 and 5 have the same rank and keep their order, because sorting is stable. Point 1 is
  // last although it is the marketplace's own, because availability is checked first.
  expect(ids(sortSavedPickupPoint(saved))).toEqual([4, 3, 2, 5, 1]);
});
