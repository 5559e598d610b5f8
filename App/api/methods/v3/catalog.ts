/*
 * Loads categories, items found by barcode, filter pages, discounts, offers and information pages;
 * only the waiting list is changed from here. The requests are independent of each other. Some
 * share a field list from `AppConfig`, so editing one list can affect two methods, such as
 * `getVolumeDiscount` and `getOffer`.
 */
import type {InfoPage} from 'App/api/records/app';
import type {PageMeta} from 'App/api/records/cart';
import type {
  CategoryRecord,
  FilterPageRecord,
  OfferType,
  VolumeDiscountRecord,
} from 'App/api/records/catalog';
import type {Item, ItemViewCount, SiteItem} from 'App/api/records/item';
import type {ListResponse} from 'App/api/records/list';
import {del, get, path, post} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';

const {fields} = AppConfig;

export const catalogMethods = {
  getCatalogHomeCategories: () =>
    get<ListResponse<CategoryRecord>>('/category/', {
      is_not_empty: 1,
      with_adult: 1,
      page: 1,
      level: 1,
      path: 0,
      sort: 'priority_home',
      'expand-root': 1,
      expand: 'name_alias,is_block_design,svg_icon,items_parent_count',
      fields: fields.category,
      with_virtual_categories: 1,
      real_total_count: 1,
    }),

  // Uses the same `fields` as the home categories but a shorter `expand`, without `svg_icon` and
  // `name_alias`.
  getCategoryById: (categoryId: number | string) =>
    get<CategoryRecord>(path`/category/${categoryId}/`, {
      is_not_empty: 1,
      expand: 'items_parent_count,is_block_design',
      fields: fields.category,
    }),

  // The paging data is typed under both `meta` and `_meta`, each optional, so a reader has to
  // allow for either.
  searchByBarcode: (barcode: string) =>
    get<{items?: (Item & SiteItem)[]; meta?: PageMeta; _meta?: PageMeta}>('/item/', {
      barcode,
      expand: 'photos,attrs,badges',
      fields: fields.item,
    }),

  // A category id of 0 or an empty text becomes undefined. The text `'0'` would still be passed
  // on.
  getFilterPages: (baseUrl: string, categoryId?: number | string) =>
    get<{top?: FilterPageRecord[]; bottom?: FilterPageRecord[]}>('/filter-page/', {
      base_url: baseUrl,
      category_id: categoryId || undefined,
      for_catalog: 1,
      fields: fields.fastFilters,
    }),

  getItemCounter: (itemSid: number | string) => get<ItemViewCount>(path`/item-counter/${itemSid}/`),

  getVolumeDiscount: () =>
    get<ListResponse<VolumeDiscountRecord>>('/volume-discount/', {
      is_active: 1,
      expand: 'image_url',
      sort: 'expired_at',
      fields: fields.volumeDiscount,
    }),

  getOffer: (offerId: number | string) =>
    get<VolumeDiscountRecord>(path`/offer/${offerId}`, {
      is_active: 1,
      expand: 'banners',
      sort: 'expiration_date',
      fields: fields.volumeDiscount,
    }),

  getOffers: () => get<ListResponse<OfferType>>('/offers-types/'),

  // The filter is a JSON text with the type in a list: `gift` becomes `{"type":["gift"]}`. Only
  // the first page is requested.
  getOffersForDetox: (type: string) =>
    get('/offers/', {page: 1, f: JSON.stringify({type: [type]})}),

  getPageText: (pageId: number | string) => get<InfoPage>(path`/page/${pageId}/`),

  getCertificateTypes: () => get('/certificate-type/'),

  addItemToWaitingList: (itemId: number) => post('/item-waiting-list/', {item_id: itemId}),

  removeItemInWaitingList: (itemId: number) => del(path`/item-waiting-list/${itemId}/`),
};
