import {deviceConfig} from 'App/config/deviceConfig';

const {isTablet} = deviceConfig;

/** Places, pages and page types of the banner service. */
export const banners = {
  placeId: {
    category: 9,
    catalog: 43,
    search: 327,
    wholesaleMainScreen: isTablet ? 347 : 342,
    giftMainScreen: isTablet ? 346 : 343,
    mainBanner: 375,
    newMainBanner: 505,
    newsBanner: 378,
    stories: 414,
    story: 414,
    allOffers: 421,
    trademarks: 680,
    categoryWideBanner: 680,
    categoryHeightBanner: 753,
  },
  pageId: {catalog: 4, mainScreen: 0, trademarks: 0, search: 0, allOffers: 190},
  pageType: {
    category: 'category',
    catalog: 'index',
    mainScreen: 'mobile-index',
    page: 'page',
    allOffers: 'all-offers',
    trademark: 'trademark',
  },
} as const;
