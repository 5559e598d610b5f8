import {OrderItem} from 'App/components/order/OrderItem';
import {getPicture} from 'App/fixtures/shop/pictures';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'OrderItem', args: storyStyles.marginHorizontal} satisfies StoryFile;

const order = {
  id: 9711716,
  type_name: 'Заказ',
  status: {name: 'Заказ принят в обработку', color: 'green'},
  total_cost: 60857,
  item_count: 5,
  unit_count: 124,
  item_photo_list: (['teapot', 'plate', 'mug', 'yarn'] as const).map(picture => ({
    uri: getPicture(picture),
  })),
  created_at: '2020-01-21 11:36:17+05',
};
const props = {buttonTitle: 'Добавить в заказ', onPressButton: action('press'), currencySign: '₽'};

export const Regular = () => <OrderItem {...props} item={order} />;
export const Jp = () => <OrderItem {...props} item={{...order, type_name: 'Заявка'}} />;
export const WithDelivery = () => (
  <OrderItem {...props} item={{...order, delivery_name: 'Пункт выдачи', item_count: 0}} />
);
