import type {BannersResponse} from 'App/api/records/banner';
import {get} from 'App/api/request';

/** Banner service. */
export const lumariMethods = {
  getBanners: (
    settlementId?: number,
    pageId?: number | string,
    placeId?: number | number[],
    pageType?: string,
  ) =>
    get<BannersResponse>('/lumari/', {
      site_code: 'tavi',
      page_type: pageType,
      page_id: pageId,
      settlement_id: settlementId,
      place_id: placeId,
    }),
};
