/*
 * Opens the comparison page of a category and, if an item is given, reports the visit to analytics
 * with the quantity of that item.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {getMaxQty} from 'App/helpers/item/quantities';
import {type Fields, toText} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectItemStatusAllItems, selectItemStatusBySid} from 'App/store/itemStatus';
import type {HandlerStore} from './handlerProps';

export const openComparison = (
  {category, itemSid}: {category?: Fields; itemSid?: number},
  {getState}: HandlerStore,
) => {
  // A missing or non-numeric ID becomes 0, which also ends up in `referer`.
  const categoryId = Number(category?.id) || 0;
  getInstance()?.push('ComparisonItems', {
    categoryId,
    subtitle: toText(category?.name) || undefined,
    referer: `/compare/${categoryId}`,
  });
  if (itemSid) {
    const status = selectItemStatusBySid(selectItemStatusAllItems(getState()), itemSid);
    const balance = status && getMaxQty(status);
    // An item without a known status is reported with an empty list.
    IvuAnalytics.goToCompare(itemSid, categoryId, balance === undefined ? [] : [balance]);
  }
};
