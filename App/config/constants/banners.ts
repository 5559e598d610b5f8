/** Banner positions, pages and page types, as the banner service identifies them. */
export const banners = {
  placeId: {
    mainBanner: 375,
    newsBanner: 378,
    stories: 414,
    allOffers: 421,
    trademarks: 680,
    categoryWideBanner: 680,
    categoryHeightBanner: 753,
  },
  pageId: {catalog: 4, allOffers: 190},
  pageType: {
    category: 'category',
    catalog: 'index',
    mainScreen: 'mobile-index',
    allOffers: 'all-offers',
    trademark: 'trademark',
  },
} as const;
