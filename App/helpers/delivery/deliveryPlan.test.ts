import type {Shipment, ShipmentExtraService} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {type DeliveryOffer, planDelivery, toggleService} from './deliveryPlan';
import {getShipmentsWithDates} from './shipments';

const LOADERS = {id: 38, is_visible: true, is_preselected: true, group_id: 1};
const BY_ONESELF = {id: 37, is_visible: true, group_id: 1};
const ASSEMBLY = {id: 9, is_visible: true, service_dependence: [38]};
const AT_THE_DOOR = {id: 40, is_visible: true, service_excluded: [38]};
const items: ShipmentExtraService[] = [LOADERS, BY_ONESELF, ASSEMBLY, AT_THE_DOOR];

const days = [
  {
    date: '05.03.2025',
    cost: 100,
    delivery_interval: [
      {time_from: '10:00', time_to: '12:00', cost: 300, markup: 200, is_express: true},
      {time_from: '09:00', time_to: '18:00', cost: 50},
    ],
  },
  {date: '06.03.2025', cost: 100},
  {date: '07.03.2025', cost: 100},
];
const together: Shipment = {
  type: 'united',
  stock_id: 2,
  dates: days,
  extra_services: [{id: 38, is_preselected: true, replacement_company: 'Тавимарт до двери'}],
};
const own: Shipment = {type: 'local', stock_id: 2, dates: days};
const partners: Shipment = {
  type: 'remote',
  stock_id: 7,
  cost: 40,
  date_min: '2025-03-10',
  date_max: '2025-03-12',
};
const services = [
  {shipment_key: 'united.2', items},
  {shipment_key: 'main.2', items},
];
const offer: DeliveryOffer = {
  variants: getShipmentsWithDates([[together], [own, partners]]),
  services,
};
const range = {min_date: '2025-03-08', max_date: '2025-03-09'};
const withoutChoice = getShipmentsWithDates([[{...together, dates: days.slice(1, 2)}]]);

test.each<{
  name: string;
  offered?: Partial<DeliveryOffer>;
  choices?: OrderDeliveryDate[];
  plan: OrderDeliveryDate[];
  rest?: object;
}>([
  {
    name: 'by default, the first delivery day, its cheapest hours and the preselected services are selected',
    plan: [{dates: {from: '05.03.2025', to: ''}, cost: 100, extra_services: ['38']}],
    rest: {replaceDeliveryName: 'Тавимарт до двери', is_express: undefined},
  },
  {
    name: 'expensive delivery hours raise the price and make the delivery express',
    choices: [{dates: {from: '05.03.2025'}, times: {from: '10:00', to: '12:00'}}],
    plan: [{cost: 300, initial_date: '05.03.2025 10:00'}],
    rest: {is_express: 1},
  },
  {
    name: 'a selected delivery day without hours stays selected, even if the pickup point has its own dates',
    offered: {point: {date_modifiers: [[range]]}},
    choices: [{dates: {from: '07.03.2025', to: ''}, times: {}}],
    plan: [{dates: {from: '07.03.2025', to: ''}}],
  },
  {
    name: 'if there is only one delivery day to select, the dates of the pickup point apply',
    offered: {variants: withoutChoice, point: {date_modifiers: [[range]]}},
    plan: [{dates: {from: '2025-03-08', to: '2025-03-09'}, final_date: '2025-03-09'}],
  },
  {
    name: 'if the new pickup point has no dates of its own, the dates of the previous point no longer apply',
    offered: {variants: withoutChoice},
    choices: [{type: 'united', stock_id: 2, dates: {from: '2025-03-08', to: '2025-03-09'}}],
    plan: [{dates: {from: '06.03.2025', to: ''}, final_date: '06.03.2025 00:00'}],
  },
  {
    name: 'a preselected extra service that the user has deselected stays deselected',
    choices: [{type: 'united', stock_id: 2, extra_services: []}],
    plan: [{extra_services: []}],
    rest: {replaceDeliveryName: undefined},
  },
  {
    name: "an extra service is deselected if another service that it depends on isn't selected",
    choices: [{type: 'united', stock_id: 2, extra_services: ['9', '37']}],
    plan: [{extra_services: ['37']}],
  },
  {
    name: 'the preselected extra service determines the name of the delivery while the services are loading',
    offered: {services: undefined},
    plan: [{dates: {from: '05.03.2025', to: ''}}],
    rest: {replaceDeliveryName: 'Тавимарт до двери'},
  },
  {
    name: 'a split order has a date, a cost and extra services for each shipment',
    offered: {defaultVariant: 1},
    plan: [
      {type: 'local', cost: 100, extra_services: ['38']},
      {
        type: 'remote',
        cost: 40,
        dates: {from: '10.03.2025', to: '12.03.2025'},
        extra_services: [],
      },
    ],
  },
  {
    name: "the choices for a split order are replaced if the new delivery service can't split the order",
    offered: {variants: withoutChoice},
    choices: [{type: 'local', stock_id: 2}, {type: 'remote'}],
    plan: [{type: 'united'}],
  },
])('$name', ({offered, choices, plan, rest = {}}) => {
  const completeOffer = {...offer, ...offered};
  const planned = planDelivery(completeOffer, choices);
  expect(planned).toMatchObject({delivery_dates: plan, ...rest});
  expect(planned.delivery_dates).toHaveLength(plan.length);
  expect(planDelivery(completeOffer, planned.delivery_dates)).toEqual(planned);
});

test('selecting an extra service deselects the other services of its group', () => {
  expect(toggleService(items, ['38', '40'], BY_ONESELF)).toEqual(['40', '37']);
  expect(toggleService(items, ['38'], AT_THE_DOOR)).toEqual(['38', '40']);
  expect(toggleService(items, ['38', '40'], LOADERS)).toEqual(['40']);
  const call = {id: 50, is_visible: true, group_id: null};
  expect(toggleService([call, {...call, id: 51}], ['51'], call)).toEqual(['51', '50']);
});
