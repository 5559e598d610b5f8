import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {useCallback, useRef} from 'react';
import {getAlgo, type ShownBlock} from './homeBlocks';

const HOME_PAGE = Constants.banners.pageId.catalog;

/** Reports what of the home page a buyer has seen: banners once, recommendations each time. */
export const useHomeImpressions = (route: ActiveRoute) => {
  const seen = useRef(new Set<string>());

  const seeBanner = useCallback(
    ({id}: ShownBlock, banner: BannerRecord, index = 0) => {
      const place = `${id}-${index}`;
      if (!seen.current.has(place)) {
        seen.current.add(place);
        IvuAnalytics.bannerView(banner, index, HOME_PAGE, undefined, route);
      }
    },
    [route],
  );

  const seeBlock = useCallback(
    (block: ShownBlock, isAtEnd: boolean) => {
      switch (block.type) {
        case 'RowProducts':
          if (!isAtEnd) {
            const sids = block.data.items.flatMap(({sid}) => sid ?? []);
            IvuAnalytics.rsView(getAlgo(block), sids, undefined, {'page-type': 'main'}, route);
          }
          break;
        case 'SingleBanner':
        case 'BigHighBanner':
          seeBanner(block, block.data.banner);
          break;
        case 'VideoBanner':
          seeBanner(block, block.data);
          break;
        case 'HorizontalOffers':
          for (const [index, banner] of block.data.banners.entries()) {
            seeBanner(block, banner, index);
          }
          break;
        case 'SocialMedia':
          IvuAnalytics.socialClick('view', '');
          break;
      }
    },
    [route, seeBanner],
  );

  return {seeBlock, seeBanner};
};
