/*
 * Renders pickup points in the forms used around delivery: list entry, saved point, courier
 * service and details card. One base point feeds them all, and each story overrides only the
 * fields it is about.
 */
import {PickupPoint} from 'App/components/delivery/PickupPoint';
import {PickupPointAdress} from 'App/components/delivery/PickupPointAdress';
import {PickupPointDetails} from 'App/components/delivery/PickupPointDetails';
import {SavedPickupPoint} from 'App/components/delivery/SavedPickupPoint';
import {carriers} from 'App/fixtures/shop/carriers';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'PickupPoint'} satisfies StoryFile;

/**
 * Later spreads win: carrier data first, then the literals, then `fields`. The merge is shallow,
 * so a given `pickup_point` is taken whole.
 */
const point = (fields: Partial<PickupPointEntry> = {}): PickupPointEntry => ({
  ...carriers.get(2),
  id: 2,
  code: 'tavimart',
  isZV: true,
  name: 'Екатеринбург, ул. Мира, 27',
  address: 'Екатеринбург, ул. Мира, 27',
  pickup_point_id: 413,
  pos: {},
  cost: 0,
  approximate_date_text: '5 января',
  ...fields,
});

/**
 * The disabled state is set twice, on the entry and inside `pickup_point`, whose id repeats
 * `pickup_point_id` 413.
 */
const BY_SUM: Partial<PickupPointEntry> = {
  isDisabled: true,
  pickup_point: {
    id: 413,
    is_disabled: true,
    delivery_restrictions: {message: 'Не все товары помещаются в ячейку.', sids: [5]},
  },
};

const show = (fields?: Partial<PickupPointEntry>, isChosen?: boolean) => () => (
  <PickupPoint point={point(fields)} isChosen={isChosen} onPress={action('onPress')} />
);

export const Free = show({pickup_point: {id: 413, advantages: ['has_fitting']}});
/**
 * The empty object is needed because `isChosen` is the second argument.
 */
export const Chosen = show({}, true);
/**
 * The price is 150 against 180 before discount, with the prefix flag on; Discounted has 99 against
 * 150 and no flag.
 */
export const FromPrice = show({cost: 150, undiscounted_cost: 180, has_price_prefix: true});
export const Discounted = show({cost: 99, undiscounted_cost: 150});
export const Unavailable = show(BY_SUM);
export const Saved = () => (
  <SavedPickupPoint
    point={point()}
    isSelected
    onPress={action('onPress')}
    onNavigateToMap={action('onNavigateToMap')}
    onDeleteSavedPickupPoint={action('onDeleteSavedPickupPoint')}
  />
);
/**
 * A door delivery reuses the pickup point shape, changing only name, cost and tooltip.
 */
const showService = (isChosen: boolean) => () => (
  <PickupPointAdress
    service={point({name: 'Доставка службой DPD до двери', cost: 531, tooltip: 'До подъезда'})}
    isChosen={isChosen}
    onPress={action('onPress')}
  />
);
export const Service = showService(false);
export const ChosenService = showService(true);
/**
 * `card` is passed ready-made and `load` is a mere `action`, so nothing is fetched. One day has
 * hours, the other a reason for being closed.
 */
export const Details = () => (
  <PickupPointDetails
    point={point()}
    card={{
      id: 413,
      storage_time_text: '14 дней',
      advantages: ['hasCheck', 'hasFitting', 'hasPartialBuyback'],
      address_description: 'Вход со двора',
      schedules: [
        {short_date: 'Пт, 05.01', time: '10:00-21:00'},
        {short_date: 'Сб, 06.01', reason: 'Не работает'},
      ],
    }}
    hasFailed={false}
    load={action('load')}
    onPressClose={action('onPressClose')}
  />
);
