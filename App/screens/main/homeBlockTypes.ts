import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {getAlgo, type PageBlockType} from 'App/components/blocks/blockTypes';
import {
  BestOffers,
  BigHighBanner,
  HorizontalOffers,
  MainCarousel,
  SingleBanner,
  VideoBannerBlock,
} from './BannerBlocks';
import type {HomeBlockData} from './homeBlocks';
import {Mood, ProductCarousel, RowProducts} from './ItemBlocks';
import {Links} from './Links';
import {Orders} from './Orders';
import {StoryBlock} from './StoryBlock';

/** How to render and report each block type of the home page. */
export const homeBlockTypes: {[Type in keyof HomeBlockData]: PageBlockType<HomeBlockData[Type]>} = {
  MainCarousel: {View: MainCarousel, needs: 'banners', isLive: true},
  SingleBanner: {
    View: SingleBanner,
    needs: 'banner',
    onSee: ({id, data}, {seeBanner}) => seeBanner(data.banner, 0, id),
  },
  VideoBanner: {
    View: VideoBannerBlock,
    needs: 'id',
    isLive: true,
    onSee: ({id, data}, {seeBanner}) => seeBanner(data, 0, id),
  },
  HorizontalOffers: {
    View: HorizontalOffers,
    needs: 'banners',
    onSee: ({id, data}, {seeBanner}) => {
      for (const [index, banner] of data.banners.entries()) {
        seeBanner(banner, index, `${id}-${index}`);
      }
    },
  },
  BestOffers: {View: BestOffers, needs: 'banners', isLive: true},
  BigHighBanner: {
    View: BigHighBanner,
    needs: 'banner',
    onSee: ({id, data}, {seeBanner}) => seeBanner(data.banner, 0, id),
  },
  Story: {View: StoryBlock, isLive: true},
  Mood: {
    View: Mood,
    onSee: (_block, {route}) => IvuAnalytics.rsView('mood', undefined, undefined, undefined, route),
  },
  OrderReadyWidget: {View: Orders},
  LinkIcons: {View: Links, needs: 'items'},
  SocialMedia: {
    View: Links,
    needs: 'items',
    onSee: () => IvuAnalytics.socialClick('view', ''),
  },
  Categories: {View: Links, needs: 'items'},
  ProductCarousel: {View: ProductCarousel, needs: 'items'},
  RowProducts: {
    View: RowProducts,
    needs: 'items',
    onSee: (block, {route, isAtEnd}) => {
      if (!isAtEnd) {
        const sids = block.data.items.flatMap(({sid}) => sid ?? []);
        IvuAnalytics.rsView(getAlgo(block), sids, undefined, {'page-type': 'main'}, route);
      }
    },
  },
};
