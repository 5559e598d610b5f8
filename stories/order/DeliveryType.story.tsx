/*
 * Shows a delivery option in its ordinary, checked, disabled and explained states. A factory
 * merges a sample pickup category with the fields of a story and returns the component, so a story
 * states only what differs.
 */
import type {DeliveryCategory} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {DELIVERY_CATEGORIES} from 'App/fixtures/shop/carriers';
import {DeliveryType} from 'App/screens/order/steps/delivery/DeliveryType';
import {action, iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'DeliveryType',
  args: storyStyles.deliveryTypeBlockDecoration,
} satisfies StoryFile;

/**
 * The fallback object lets the destructuring succeed on an empty list, leaving iconUrl undefined.
 */
const {iconUrl} = DELIVERY_CATEGORIES[0] ?? {};
const pickup: DeliveryCategory = {
  id: 1,
  name: 'Самовывоз из пункта выдачи',
  date: '05.06.2019',
  cost: 0,
  approximate_date_text: '5 июня',
  iconUrl,
};

/**
 * Both spreads come last so that a story's values override the defaults.
 */
const show =
  (order: OrderRecord, fields: Partial<DeliveryCategory> = {}, isExplained = false) =>
  () => (
    <DeliveryType
      category={{...pickup, ...fields}}
      order={{replaceDeliveryName: 'Новое название доставки', ...order}}
      deliveryInfo={{cost: {value: 'от 99 ₽'}, date: '5 июня'}}
      onPress={iosAction('on press type')}
      onPressQuestion={isExplained ? action('onPressQuestion') : undefined}
    />
  );

export const Regular = show({deliveryTypeId: 2});
export const RegularDark = Regular;
/**
 * The order's type equals the pickup id of 1 here, whereas Regular uses 2.
 */
export const Checked = show({deliveryTypeId: 1});
export const CheckedDark = Checked;
export const Disabled = show({}, {is_enabled: false, min_order_sum: 5000});
export const DisabledDark = Disabled;
/**
 * The third category overrides the pickup fields, and the final true supplies the question
 * handler, which is undefined elsewhere.
 */
export const Explained = show({}, DELIVERY_CATEGORIES[2], true);
