import {deviceConfig} from 'App/config/deviceConfig';
import {HOME_HEADER_HEIGHT} from 'App/config/headerHeight';
import type {SearchInputData} from './homeBlocks';

const {isBigScreen} = deviceConfig;

export const PROMO_HEIGHT = isBigScreen ? 90 : 78;
/** Distance that the search bar moves up, until it covers the row with the city. */
export const SEARCH_BAR_SHIFT = 50;
/** Scroll position at which the promotion has disappeared. */
export const PROMO_END = SEARCH_BAR_SHIFT + PROMO_HEIGHT;

/** Distance by which the header collapses. The rounded edge of the promotion stays visible. */
export const getCollapseDistance = (hasPromo: boolean) =>
  SEARCH_BAR_SHIFT + (hasPromo ? PROMO_HEIGHT - 8 : 0);

export const getHeaderHight = (hasPromo: boolean) =>
  HOME_HEADER_HEIGHT + (hasPromo ? PROMO_HEIGHT : 0);

/** Whether the data of the promotion is complete. Otherwise it isn't shown. */
export const hasPromo = (data?: SearchInputData) =>
  !!(
    data?.title &&
    data.subtitle &&
    data.gradient?.length &&
    data.link &&
    data.badge &&
    (isBigScreen ? data.bigBanner : data.banner)
  );
