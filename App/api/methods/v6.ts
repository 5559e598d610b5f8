/*
 * Fetches an item's breadcrumbs by `itemId`, or by `itemSid` when the id is missing or 0.
 */
import type {Breadcrumb} from 'App/api/records/item';
import {get} from 'App/api/request';

export const v6Methods = {
  getItemBreadcrumbs: (itemId?: number | string, itemSid?: number | string) =>
    get<Breadcrumb[]>('/item-breadcrumbs/', {
      expand: 'siblings',
      ...(itemId ? {id: itemId} : {sid: itemSid}),
    }),
};
