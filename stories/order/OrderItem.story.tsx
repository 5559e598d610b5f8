/*
 * Shows an order card with full data, with another type name, with an error message and with
 * almost no data. The stories spread one set of shared props and override only the item or the
 * message.
 */
import type {ActiveOrder} from 'App/api/records/order';
import {OrderItem} from 'App/components/order/OrderItem';
import {getPicture} from 'App/fixtures/shop/pictures';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'OrderItem', args: storyStyles.marginHorizontal} satisfies StoryFile;

/**
 * Four photos stand beside an item_count of 5 and a unit_count of 124, so the counts cannot be
 * derived from the photo list.
 */
const order: ActiveOrder = {
  id: 9711716,
  type_name: 'Заказ',
  status: {name: 'Заказ принят в обработку', color: 'green'},
  total_cost: 60857,
  item_count: 5,
  unit_count: 124,
  item_photo_list: (['yarn', 'mug', 'plant', 'compass'] as const).map(name => ({
    uri: getPicture(name),
  })),
  created_at: '2020-01-21 11:36:17+05',
};

const shared = {
  item: order,
  buttonTitle: 'Добавить в заказ',
  onPressButton: action('onPressButton'),
  currencySign: '₽',
};

export const Regular = () => <OrderItem {...shared} />;
export const RegularDark = Regular;
/**
 * The spread makes a new object, so the shared order keeps its own type_name.
 */
export const Jp = () => <OrderItem {...shared} item={{...order, type_name: 'Заявка'}} />;
export const Refused = () => (
  <OrderItem
    {...shared}
    message="Нет связи с магазином. Проверьте подключение и попробуйте ещё раз"
  />
);
/**
 * Only the id is present, so the card has to cope without a status, cost, photos or date.
 */
export const Empty = () => <OrderItem {...shared} item={{id: 9711716}} />;
