/*
 * Collects all blocks of the sample home page once, when the module loads, and picks the data of
 * one block type from them. Stories thus show the same records as the page.
 */
import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import type {Item} from 'App/api/records/item';
import type {OfferLink} from 'App/components/home/FastOfferCarousel';
import type {CategoryTile} from 'App/components/home/HomeCategory';
import {homeResponses} from 'App/fixtures/responses/home';
// Adds the sample shop's lazily loaded data. The category tiles need the pictures in it.
import 'App/fixtures/shop/damagedItems';
import {pageResponses} from 'App/fixtures/responses/pages';

/**
 * Data by block type. The casts below rely on this map, and nothing checks it against the
 * fixtures.
 */
type Samples = {
  MainCarousel: {banners: BannerRecord[]};
  SingleBanner: {banner: BannerRecord};
  BigHighBanner: {banner: BannerRecord};
  LinkIcons: {items: OfferLink[]};
  RowProducts: {title: string; moreUrl?: string; items: Item[]};
};

/**
 * Loads page after page, each starting from the last `row_num` of the one before, until a page is
 * empty. A last block without `row_num` would request the first page again and never end.
 */
const getBlocksAfter = (row?: number): HomeBlock[] => {
  const page = homeResponses.getHomeBlocks(row);
  return page.length ? [...page, ...getBlocksAfter(page.at(-1)?.row_num)] : [];
};

export const homePage = getBlocksAfter();

export const getHomeSamples = <Type extends keyof Samples>(type: Type) =>
  homePage.flatMap(block => (block.type === type ? [block.data as Samples[Type]] : []));

/**
 * The cast hides that the result is undefined if the page has no such block.
 */
export const getHomeSample = <Type extends keyof Samples>(type: Type) =>
  getHomeSamples(type)[0] as Samples[Type];

export const categoryTiles = pageResponses.getHomeCategoryBlocks()[0]?.data
  ?.items as CategoryTile[];
