import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {useCallback, useRef} from 'react';
import {asKnownBlock, getAlgo} from './homeBlocks';

const HOME_PAGE = Constants.banners.pageId.catalog;

/** Reports what of the home page a buyer has seen: banners once, recommendations each time. */
export const useHomeImpressions = (route?: ActiveRoute) => {
  const seen = useRef(new Set<unknown>());

  return useCallback(
    (home: HomeBlock, isAtEnd: boolean) => {
      const reportOnce = (banners: (BannerRecord | undefined)[] = []) => {
        if (!seen.current.has(home.id)) {
          seen.current.add(home.id);
          banners.forEach((banner, index) => {
            if (banner) {
              IvuAnalytics.bannerView(banner, index, HOME_PAGE, undefined, route);
            }
          });
        }
      };
      const block = asKnownBlock(home);
      switch (block?.type) {
        case 'RowProducts':
          if (!isAtEnd) {
            const sids = (block.data.items ?? []).flatMap(({sid}) => sid ?? []);
            IvuAnalytics.rsView(getAlgo(home), sids, '', {'page-type': 'main'}, route);
          }
          break;
        case 'SingleBanner':
        case 'BigHighBanner':
          reportOnce([block.data.banner]);
          break;
        case 'VideoBanner':
          reportOnce([block.data]);
          break;
        case 'HorizontalOffers':
        case 'BestOffers':
          reportOnce(block.data.banners);
          break;
        case 'SocialMedia':
          IvuAnalytics.socialClick('view', '');
          break;
      }
    },
    [route],
  );
};
