import type {BannerRecord} from 'App/api/records/banner';
import type {Item} from 'App/api/records/item';
import type {OfferLink} from 'App/components/home/FastOfferCarousel';
import type {CategoryTile} from 'App/components/home/HomeCategory';
import {pageAnswers} from 'App/fixtures/answers/pages';

type Samples = {
  MainCarousel: {banners: BannerRecord[]};
  LinkIcons: {items: OfferLink[]};
  RowProducts: {title: string; moreUrl?: string; items: Item[]};
};

/** What a block of the sample shop's home page holds. */
export const getHomeSample = <Type extends keyof Samples>(type: Type) =>
  [0, 5, 10].flatMap(row => pageAnswers.getHomeBlocks(row)).find(block => block.type === type)
    ?.data as Samples[Type];

export const categoryTiles = pageAnswers.getHomeCategoryBlocks()[0]?.data?.items as CategoryTile[];
