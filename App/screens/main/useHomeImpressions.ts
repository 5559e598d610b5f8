import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useCallback, useRef} from 'react';
import {getAlgo, type ShownBlock} from './homeBlocks';

const HOME_PAGE = Constants.banners.pageId.catalog;

/** Reports what of the home page a buyer has seen: banners once, recommendations each time. */
export const useHomeImpressions = () => {
  const {route} = usePressOrigin();
  const seen = useRef(new Set<string>());

  const seeOnce = useCallback(
    (what: string, banner: BannerRecord, index = 0) => {
      if (!seen.current.has(what)) {
        seen.current.add(what);
        IvuAnalytics.bannerView(banner, index, HOME_PAGE, undefined, route);
      }
    },
    [route],
  );

  /** A banner of a strip, where others can take its place. */
  const seeBanner = useCallback(
    (banner: BannerRecord, index: number) => seeOnce(`banner ${banner.id}`, banner, index),
    [seeOnce],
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
          seeOnce(`${block.id}`, block.data.banner);
          break;
        case 'VideoBanner':
          seeOnce(`${block.id}`, block.data);
          break;
        case 'HorizontalOffers':
          for (const [index, banner] of block.data.banners.entries()) {
            seeOnce(`${block.id}-${index}`, banner, index);
          }
          break;
        case 'SocialMedia':
          IvuAnalytics.socialClick('view', '');
          break;
      }
    },
    [route, seeOnce],
  );

  return {seeBlock, seeBanner};
};
