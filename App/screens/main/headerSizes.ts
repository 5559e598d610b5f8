import {deviceConfig} from 'App/config/deviceConfig';
import {HOME_HEADER_HEIGHT} from 'App/config/headerHeight';
import type {SearchInputData} from './homeBlocks';

const {isBigScreen} = deviceConfig;

export const PROMO_HEIGHT = isBigScreen ? 90 : 78;
/** How far the search bar rises, over the city row. */
export const SEARCH_BAR_SHIFT = 50;
/** Where the page is scrolled past the promotion. */
export const PROMO_END = SEARCH_BAR_SHIFT + PROMO_HEIGHT;

/** How far the header folds up. Of the promotion its rounded edge stays. */
export const getCollapseDistance = (hasPromo: boolean) =>
  SEARCH_BAR_SHIFT + (hasPromo ? PROMO_HEIGHT - 8 : 0);

export const getHeaderHight = (hasPromo: boolean) =>
  HOME_HEADER_HEIGHT + (hasPromo ? PROMO_HEIGHT : 0);

/** The promotion shows only when it is complete. */
export const hasPromo = (data?: SearchInputData) =>
  !!(
    data?.title &&
    data.subtitle &&
    data.gradient?.length &&
    data.link &&
    data.badge &&
    (isBigScreen ? data.bigBanner : data.banner)
  );
