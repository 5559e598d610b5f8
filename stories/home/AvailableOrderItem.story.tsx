/*
 * Shows one order card with a pin code, with photos and while it awaits payment. Most stories
 * spread `request` or `order` into the prop and add or replace the fields that set them apart.
 * OrderWithQr builds its order by hand instead, around an id that the mock store also holds.
 */
import {AvailableOrderItem} from 'App/components/order/AvailableOrderItem';
import {getPicture} from 'App/fixtures/shop/pictures';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

/**
 * Used in the decorator's `pickupCode.orders` and as the id in OrderWithQr. The two must stay
 * equal, or the store's entry no longer belongs to that card.
 */
const AT_PICKUP_POINT = 75233956;

export default {
  title: 'AvailableOrderItem',
  args: storyStyles.marginHorizontal,
  decorators: withStore({pickupCode: {orders: [{id: AT_PICKUP_POINT}], pinCode: '0947'}}),
} satisfies StoryFile;

/**
 * There are eight pictures, so `slice(0, 6)` leaves two out, while the stories with
 * `items_photo_count` pass the whole list.
 */
const photos = (
  ['yarn', 'mug', 'plant', 'compass', 'teapot', 'sofa', 'honey', 'tent'] as const
).map(getPicture);
const request = {
  id: 34190486,
  title: 'Заявка №34190486',
  delivery_info: 'Передана организатору',
  pin_code: '094712',
};
const order = {id: 74666213, title: 'Заказ №74666213', delivery_info: 'Доставим 15 ноября'};

export const PinCode = () => (
  <AvailableOrderItem order={{...request, item_photo_list: photos.slice(0, 1)}} />
);
export const PinCodeWith6Img = () => (
  <AvailableOrderItem order={{...request, item_photo_list: photos.slice(0, 6)}} />
);
export const PinCodeWith6ImgDark = PinCodeWith6Img;
export const PinCodeWithMoreImg = () => (
  <AvailableOrderItem order={{...request, item_photo_list: photos, items_photo_count: 3}} />
);
export const OrderWithQr = () => (
  <AvailableOrderItem
    order={{
      id: AT_PICKUP_POINT,
      title: `Заказ №${AT_PICKUP_POINT}`,
      delivery_info: 'Ждёт в пункте выдачи\nдо 30 сент',
      status_color: '#09AB8B',
      pin_code: '0947',
      item_photo_list: photos.slice(0, 1),
    }}
  />
);
/**
 * `delivery_info` comes after the spread, so it replaces the delivery date from `order`.
 */
export const OrderNeedPay = () => (
  <AvailableOrderItem
    order={{
      ...order,
      delivery_info: 'Ждёт оплаты',
      need_pay: true,
      total_cost: 12345,
      status_color: '#D50000',
      status_color_dark: '#FB3A2F',
    }}
  />
);
export const OrderNeedPayDark = OrderNeedPay;
export const OrderWithMoreImg = () => (
  <AvailableOrderItem order={{...order, item_photo_list: photos, items_photo_count: 3}} />
);
export const OrderWithoutButtons = () => (
  <AvailableOrderItem order={{...order, item_photo_list: photos.slice(0, 6)}} />
);
