import type {JPPurchase, JPRequest} from 'App/api/records/jp';
import {getItemsProfileDeclension, pluralize} from 'App/helpers/text/plurals';

/** "3 товара", "12 единиц" */
export const getRequestSize = ({items_count, unit_count = 0}: JPRequest) => ({
  items: getItemsProfileDeclension(items_count),
  units: `${unit_count} ${pluralize(unit_count, 'единица', 'единицы', 'единиц')}`,
});

export const getRequestCount = (count: number) =>
  `${count} ${pluralize(count, 'заявка', 'заявки', 'заявок')}`;

/** What the organiser pays for the chosen requests. */
export const getPurchaseTotal = (purchase?: JPPurchase): number =>
  Number(purchase?.jp_purchase_selected_subtotal ?? 0) +
  Number(purchase?.jp_purchase_selected_delivery_sum ?? 0);
