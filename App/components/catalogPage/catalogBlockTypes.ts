import type {BannerRecord} from 'App/api/records/banner';
import type {PageBlockType} from 'App/components/blocks/blockTypes';
import {
  arrangeBanners,
  CarouselBlock,
  getBanners,
  SliderBlock,
  StretchedBanner,
  TopBannersWithSmall,
} from './BannerBlocks';
import type {BannersData, CatalogBlockData} from './catalogBlocks';
import {ProductGrid, SliderProducts} from './ItemBlocks';
import {InfoWidget, SubcategoriesList} from './LinkBlocks';
import {CategoriesBlock, PromotionsBlock, TrademarksBlock} from './RootBlocks';

/**
 * Reports the view of a banner that is alone in its block. Several banners form a carousel, which
 * reports them itself.
 */
const reportSingleBanner =
  <Data>(getBlockBanners: (data: Data) => readonly BannerRecord[]): PageBlockType<Data>['onSee'] =>
  ({id, data}, {seeBanner}) => {
    const [first, ...others] = getBlockBanners(data);
    if (first && !others.length) {
      seeBanner(first, 0, id);
    }
  };

const carousel: PageBlockType<BannersData> = {
  View: CarouselBlock,
  needs: ['banners', 'bigBanners'],
  isLive: true,
  onSee: reportSingleBanner(getBanners),
};

const slider: PageBlockType<CatalogBlockData['News']> = {
  View: SliderBlock,
  needs: ['banners', 'videos', 'news', 'items'],
  isLive: true,
};

/** Block types of the catalogue tab, and of category and brand pages. */
export const catalogBlockTypes: {
  [Type in keyof CatalogBlockData]: PageBlockType<CatalogBlockData[Type]>;
} = {
  TopBanners: carousel,
  WideBanners: carousel,
  BigWideBanners: carousel,
  TopBannersWithSmall: {
    View: TopBannersWithSmall,
    needs: ['banners', 'bigBanners', 'smallBanners'],
    isLive: true,
    onSee: reportSingleBanner(data => arrangeBanners(data).banners),
  },
  StretchedBanner: {View: StretchedBanner, needs: 'banner'},
  SliderSmallBanners: slider,
  SliderSmallSquareBanners: slider,
  SliderBigSquareBanners: slider,
  SliderMediumBanners: slider,
  SliderVideo: slider,
  SliderBigBanners: slider,
  News: slider,
  InspirationWidget: slider,
  VerticalCarousel: slider,
  SubcategoriesList: {View: SubcategoriesList, needs: 'links'},
  SliderProducts: {View: SliderProducts, needs: ['items', 'isLoading']},
  SideBannerProducts: {View: ProductGrid, needs: ['items', 'isLoading']},
  ProductGrid: {View: ProductGrid, needs: ['items', 'isLoading']},
  InfoWidget: {View: InfoWidget, needs: ['title', 'imageSrc', 'description']},
  Categories: {View: CategoriesBlock, needs: 'items'},
  Trademarks: {View: TrademarksBlock, needs: 'items', isLive: true},
  Offers: {View: PromotionsBlock, needs: 'items'},
  Products: {View: SliderProducts, needs: ['items', 'isLoading']},
};
