import type {DateModifier, Shipment} from 'App/api/records/delivery';
import {renderInApp} from 'App/components/renderInApp';
import {getDeliveryInterval} from 'App/helpers/delivery/deliveryDates';
import {planDelivery} from 'App/helpers/delivery/deliveryPlan';
import {getShipmentsWithDates} from 'App/helpers/delivery/shipments';
import {describeDates} from 'App/helpers/order/orderDelivery';
import {screen} from '@testing-library/react-native';
import {DeliveryDetails} from './DeliveryDetails';

const date_min = '2026-03-03';
const date = '04.03.2026';
const delivery_interval = [{time_from: '18:00', time_to: '24:00'}];

test.each<{when: string; day: string; shipment?: Shipment; point?: DateModifier}>([
  {when: 'only the earliest date is known', day: '3 марта'},
  {when: 'the latest date is known, too', shipment: {date_max: '2026-03-05'}, day: '3 — 5 марта'},
  {
    when: 'the user can choose a day',
    shipment: {dates: [{date}, {date: '05.03.2026'}]},
    day: '4 марта',
  },
  {
    when: 'the user can choose a time',
    shipment: {dates: [{date, delivery_interval}]},
    day: '4 марта',
  },
  {when: 'the pickup point has an earliest date', point: {min_date: '2026-03-04'}, day: '4 марта'},
  {when: 'the pickup point has a latest date', point: {max_date: '2026-03-06'}, day: '3 марта'},
  {
    when: 'the pickup point has an earliest and a latest date',
    point: {min_date: '2026-03-04', max_date: '2026-03-06'},
    day: '4 — 6 марта',
  },
])(
  'the checkout and the placed order show the same delivery date if $when',
  ({shipment, point, day}) => {
    const variants = getShipmentsWithDates([[{date_min, items: [{sid: 1}], ...shipment}]]);
    const offer = {variants, point: point && {date_modifiers: [[point]]}};
    const {delivery_dates: [planned = {}] = []} = planDelivery(offer, undefined);
    renderInApp(<DeliveryDetails shipment={variants[0]?.[0] ?? {}} date={planned} />);
    expect(screen.getByText(`Доставка ${day}`)).toBeTruthy();

    const {from: initial_date, to: final_date} = planned.dates ?? {};
    const texts = [
      ...describeDates({delivery_dates: [planned]}),
      getDeliveryInterval({initial_date, final_date}, {isMonthFull: true, withYear: true}),
    ];
    for (const text of texts) {
      expect(text.replace(/\s/g, ' ')).toContain(`${day} 2026`);
    }
  },
);
