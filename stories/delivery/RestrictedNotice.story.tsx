/*
 * Renders the notice explaining why some deliveries are restricted, once for address delivery and
 * once for pickup. Each story passes a category id and a list of messages, some tied to item ids
 * or a filter.
 */
import {RestrictedNotice} from 'App/components/delivery/RestrictedNotice';
import {Constants} from 'App/config/Constants';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'RestrictedNotice', args: storyStyles.marginLeft} satisfies StoryFile;

const {courier, pickup} = Constants.deliveryCategories;

/**
 * Both stories use this entry. Its `sids` is empty, so it names no particular items.
 */
const DPD = {message: 'Доставка DPD недоступна из-за негабаритных товаров в заказе.', sids: []};

/**
 * Only the first restriction lists an item id, which puts entries with and without items side by
 * side.
 */
export const RestrictedNoticeAddressDelivery = () => (
  <RestrictedNotice
    categoryId={courier}
    restrictions={[
      {
        message:
          'Доставка Почтой России недоступна из-за запрещенных к перевозке товаров в заказе.',
        sids: [1553639],
      },
      {
        message:
          'Доставка Яндекс недоступна, так как в заказе превышено максимальное количество посылок.',
        sids: [],
      },
      DPD,
    ]}
    isAddressDelivery
  />
);

/**
 * Leaves out `isAddressDelivery`, and its first entry alone carries a `filter_code`.
 */
export const RestrictedNoticePickup = () => (
  <RestrictedNotice
    categoryId={pickup}
    restrictions={[
      {
        message:
          'Доставка в некоторые ПВЗ Тавимарт недоступна из-за запрещенных к перевозке товаров.',
        sids: [],
        filter_code: 'enabled',
      },
      {
        message:
          'Доставка 5Post недоступна, так как в заказе превышено максимальное количество посылок.',
        sids: [],
      },
      DPD,
      {
        message:
          'Доставка Яндекс недоступна. Товары в заказе не соответствуют правилам перевозки этой службы.',
        sids: [],
      },
    ]}
  />
);
