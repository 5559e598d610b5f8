/*
 * Derives three claimed items from the first sample item: a plain one, one with answers and a
 * file, and one with a shortage. All share one `id`, so they can't be told apart by it in a list.
 */
import type {ClaimedItem} from 'App/api/records/claim';
import {sampleItems} from 'App/fixtures/shop/items';
import {getPicture} from 'App/fixtures/shop/pictures';

/**
 * Undefined if there are no sample items; the fields below then become undefined too.
 */
const [item] = sampleItems;

export const claimedItemInfo = {
  sid: item?.sid,
  name: item?.name,
  imageSrc: item && getPicture(item.picture),
};

const ANSWERS = [
  {text: 'Ответ', date: '20.03.2024'},
  {text: 'Товар повредили при перевозке. Деньги вернём в течение десяти дней.', date: '18.03.2024'},
];

export const claimedItem: ClaimedItem = {
  ...claimedItemInfo,
  id: 1318863,
  entityType: 'claim-item',
  orderId: 10679373,
  claimInfo: {reasonTitle: 'Брак', labelWithQty: 'Брак: 3 шт.'},
};
export const answeredItem: ClaimedItem = {
  ...claimedItem,
  answers: ANSWERS,
  files: [{id: 123, type: 'jpg'}],
};
export const incompleteItem: ClaimedItem = {
  ...claimedItem,
  claimInfo: {reasonTitle: 'Некомплект', ordered: 'Заказано: 3 шт.', received: 'Получено: 2 шт.'},
};
