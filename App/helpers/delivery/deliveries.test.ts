/*
 * Checks how a delivery service is found, whether its category counts as selected, and what the
 * delivery of an order costs. The cost tests pass small hand-made orders to
 * getDeliveryTypeAndCost, which takes the price from the pickup point, the shipments, the service
 * or the organiser of a joint purchase, depending on what the order contains. The remaining tests
 * cover extra services, the displayed price and the company codes.
 */
import type {DeliveryCategory, DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {
  getDeliveryCost,
  getDeliveryTypeAndCost,
  getDeliveryTypeById,
  getPaymentId,
  getShipmentCompanies,
  isDeliveryChecked,
} from './deliveries';

const courier: DeliveryService = {id: 15, cost: 300, paymentTypes: [{id: 2}]};
/**
 * Services are keyed by "_" plus their id, which is how the lookup finds them. The first category
 * is empty, so the search has to go on to the second one to find the courier.
 */
const categories: DeliveryCategory[] = [
  {id: 0, items: {}},
  {id: 1, items: {_15: courier}},
];

it('a delivery service is found by its id in any category', () => {
  expect(getDeliveryTypeById(categories, 15)).toBe(courier);
  expect(getDeliveryTypeById(categories, 16)).toBeNull();
});

it('a payment method is available only if the delivery service supports it', () => {
  expect(getPaymentId(categories, courier.id, 2)).toBe(2);
  expect(getPaymentId(categories, courier.id, 3)).toBeUndefined();
});

// The last two columns are the isJP argument and the expected isChecked. In the case with id 5 the
// category has no items, so only the comparison with its own id can select it. The case with id 3
// has equal ids too, but this id is excluded from that comparison.
it.each<[string, number | undefined, DeliveryCategory, boolean, boolean]>([
  [
    'a delivery category is selected if it contains the selected service',
    15,
    {id: 1, items: {_15: courier}},
    false,
    true,
  ],
  ['a delivery category is selected if it has the selected id', 5, {id: 5}, false, true],
  [
    "Russian Post isn't selected if the courier, which has the same id, is selected",
    3,
    {id: 3, items: {}},
    false,
    false,
  ],
  [
    'delivery by an organiser is selected if the order belongs to a joint purchase',
    undefined,
    {isJP: true, items: []},
    true,
    true,
  ],
  [
    "delivery by an organiser isn't selected if the order belongs to no joint purchase",
    undefined,
    {isJP: true, items: []},
    false,
    false,
  ],
])('%s', (_, id, category, isJP, isChecked) => {
  expect(isDeliveryChecked(id, category, isJP).isChecked).toBe(isChecked);
});

describe('delivery cost', () => {
  // Each argument is one list of prices: the first for an unsplit order, the second for a split
  // one. The service's own cost of 500 is in none of the expected results, so a wrong fallback to
  // it would fail the test.
  const withPoint = (...costs: number[][]): DeliveryService => ({
    id: 1,
    cost: 500,
    pickup_point: [{id: 7, cost_modifiers: costs.map(variant => variant.map(cost => ({cost})))}],
  });
  const one: OrderRecord = {pickup_point_id: 7, delivery_dates: [{cost: 350}]};
  const two: OrderRecord = {pickup_point_id: 7, delivery_dates: [{cost: 350}, {cost: 50}]};
  // There is no deliveryTypeId, and this is what sends the order to the organiser's prices. The
  // purchase id picks the organiser, then the pickup id picks the entry with the sum of 70.
  const jp: OrderRecord = {type: 'jp-request', jp_purchase_id: 4, jp_delivery_pickup_id: 9};
  const organizers = [{id: 1, jp_purchase: {id: 4}, jp_pickup_delivery: [{id: 9, sum: 70}]}];

  // A free point must give 0 and not the shipment's 350, so a known 0 has to be kept apart from an
  // unknown null. For the split order, the second price list applies: 80 + 90 = 170. Without
  // prices of the point, the shipments count: 350 + 50 = 400.
  it.each<[string, DeliveryService | null, OrderRecord, number | null]>([
    ["is the sum of the pickup point's own prices", withPoint([100, 50]), one, 150],
    ['is 0 if the pickup point is free', withPoint([0]), one, 0],
    [
      "is the sum of the pickup point's prices for a split order",
      withPoint([100], [80, 90]),
      two,
      170,
    ],
    ['is the sum of all shipments if the pickup point has no prices of its own', {id: 1}, two, 400],
    [
      'is unknown if the cost of one shipment is unknown',
      {id: 1},
      {delivery_dates: [{cost: 350}, {}]},
      null,
    ],
    ['is the price of the service while no date is selected', courier, {}, 300],
    [
      'is the price of the pickup point while no date is selected',
      withPoint([120]),
      {pickup_point_id: 7},
      120,
    ],
    ['is 0 if a manager arranges the delivery', {id: 5, code: 'manager'}, {}, 0],
    ['is unknown without a delivery service', null, {}, null],
    ['is the price of the organiser of a joint purchase', null, jp, 70],
    ["is unknown if the organiser isn't loaded", null, {...jp, jp_purchase_id: 5}, null],
  ])('the delivery cost %s', (_, service, draft, cost) => {
    expect(getDeliveryTypeAndCost(service, draft, organizers).deliveryCost).toBe(cost);
  });

  it('the cost of extra services is the sum of the selected services of all shipments', () => {
    // Service 4 is visible but not selected, and service 5 is selected but not visible, so neither
    // may add to the cost.
    const items = [
      {id: 3, is_visible: true, costs: {price: 100}},
      {id: 4, is_visible: true, costs: {price: 10}},
      {id: 5, is_visible: false, costs: {price: 1}},
    ];
    const delivery_dates = [
      {type: 'local', stock_id: 1, extra_services: ['3', '5']},
      {type: 'remote', stock_id: 2, extra_services: ['3']},
    ];
    // "main.1" has to match the local shipment of stock 1, while "remote.2" matches its shipment
    // exactly. If the first match failed, the total would be 100 instead of 200.
    const result = getDeliveryTypeAndCost(
      {id: 1},
      {delivery_dates},
      [],
      [
        {shipment_key: 'main.1', items},
        {shipment_key: 'remote.2', items},
      ],
    );
    expect(result.extraServiceCost).toBe(200);
    // Service 3 is selected in both shipments, so it appears once with the price 100 + 100.
    expect(result.extraService).toEqual({3: expect.objectContaining({id: 3, price: 200})});
  });
});

it('a delivery price with the prefix "от" ignores the discount, and a price without the prefix includes it', () => {
  expect(getDeliveryCost(true, {cost: 200, undiscounted_cost: 250})).toBe(250);
  // An undiscounted cost of 0 counts as missing, so the normal cost is shown.
  expect(getDeliveryCost(true, {cost: 200, undiscounted_cost: 0})).toBe(200);
  expect(getDeliveryCost(false, {cost: 200, undiscounted_cost: 250})).toBe(200);
  expect(getDeliveryCost(false, {cost: null})).toBeNull();
});

it('the codes of the delivery companies are joined with commas', () => {
  expect(getShipmentCompanies([[{company_code: 'a'}, {}, {company_code: 'b'}]])).toBe('a,b');
  // Without any code the joined text is empty, and the result is undefined instead of an empty
  // string.
  expect(getShipmentCompanies([[{}]])).toBeUndefined();
});
