import type {JPPurchase, JPRequest} from 'App/api/records/jp';
import {getItemsProfileDeclension, pluralize} from 'App/helpers/text/plurals';

/** Returns texts such as "3 товара" and "12 единиц". */
export const getRequestSize = ({items_count, unit_count = 0}: JPRequest) => ({
  items: getItemsProfileDeclension(items_count),
  units: `${unit_count} ${pluralize(unit_count, 'единица', 'единицы', 'единиц')}`,
});

export const getRequestCount = (count: number) =>
  `${count} ${pluralize(count, 'заявка', 'заявки', 'заявок')}`;

/** Returns the sum that the organiser pays for the selected requests. */
export const getPurchaseTotal = (purchase?: JPPurchase): number =>
  Number(purchase?.jp_purchase_selected_subtotal ?? 0) +
  Number(purchase?.jp_purchase_selected_delivery_sum ?? 0);
