import type {DeliveryDate, Shipment} from 'App/api/records/delivery';
import {findChosenDate} from './deliveryChoice';
import {getShipmentsWithDates} from './shipments';

const shipment: Shipment = {
  type: 'local',
  stock_id: 2,
  date_min: '2025-03-05',
  date_max: '2025-03-06',
};
const day = (date: string, fields?: DeliveryDate): DeliveryDate => ({date, cost: 90, ...fields});
const getParams = (...dates: DeliveryDate[]) =>
  getShipmentsWithDates([[{...shipment, dates}]])[0]?.[0]?.dateSelector.map(({params}) => params);
const common = {cost: 90, stock_id: 2, type: 'local', times: {}};

test.each([
  [
    'if the server offers only one delivery day, the order contains the whole delivery period of the shipment',
    [day('06.03.2025')],
    [
      {
        dates: {from: '05.03.2025', to: '06.03.2025'},
        initial_date: '05.03.2025 00:00',
        final_date: '06.03.2025 00:00',
      },
    ],
  ],
  [
    'several delivery days can be selected separately',
    [day('05.03.2025'), day('06.03.2025')],
    [
      {
        dates: {from: '05.03.2025', to: ''},
        initial_date: '05.03.2025 00:00',
        final_date: '05.03.2025 00:00',
      },
      {
        dates: {from: '06.03.2025', to: ''},
        initial_date: '06.03.2025 00:00',
        final_date: '06.03.2025 00:00',
      },
    ],
  ],
  [
    'a range of delivery days is selected as a whole',
    [day('07.03.2025', {date_interval: {from: '07.03.2025', to: '09.03.2025'}})],
    [
      {
        dates: {from: '2025-03-07', to: '2025-03-09'},
        initial_date: '2025-03-07 00:00',
        final_date: '2025-03-09 00:00',
      },
    ],
  ],
])('%s', (_case, dates, params) => {
  expect(getParams(...dates)).toEqual(params.map(dateParams => ({...common, ...dateParams})));
});

test('delivery hours show their surcharge, and saved hours are selected again', () => {
  const hours = [
    {time_from: '09:00', time_to: '18:00', cost: 90},
    {time_from: '18:00', time_to: '24:00', cost: 240, markup: 150, time_group_id: 3},
  ];
  const dates = [day('05.03.2025'), day('06.03.2025', {delivery_interval: hours})];
  const variants = getShipmentsWithDates([[{...shipment, dates}]]);
  const evening = variants[0]?.[0]?.dateSelector[1]?.deliveryInterval?.[1];
  expect(evening).toMatchObject({
    title: 'с 18:00 до 24:00',
    subtitle: ' +150₽',
    time_group_id: 3,
    params: {cost: 240, dates: {from: '06.03.2025', to: ''}, initial_date: '06.03.2025 18:00'},
  });
  const chosen = findChosenDate(variants[0]?.[0]?.dateSelector, evening?.params);
  expect(chosen.hours).toBe(evening);
});
