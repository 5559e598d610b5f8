import type {BannerRecord} from 'App/api/records/banner';
import type {PageBlock} from 'App/api/records/catalogPage';
import type {Item} from 'App/api/records/item';
import type {SubCategory} from 'App/api/records/itemList';
import type {SliderItem} from 'App/components/banners/SliderBanners';
import type {PageBlockProps} from 'App/components/blocks/blockTypes';
import type {CategoryTile} from 'App/components/home/HomeCategory';
import {isForEverybody} from 'App/helpers/item/ageLimit';
import type {Offer} from './OffersBlock';

export type BannersData = {banners?: BannerRecord[]; bigBanners?: BannerRecord[]};

export type TopBannersData = BannersData & {smallBanners?: BannerRecord[]};

export type SliderData = {
  banners?: SliderItem[];
  videos?: SliderItem[];
  news?: SliderItem[];
  items?: SliderItem[];
  title?: string;
  moreUrl?: string;
};

type LinksData<Link> = {items: Link[]; title?: string; view_all_url?: string};

type ItemsData = {
  items?: Item[];
  /** Whether the items are loading and there are no older ones to show. */
  isLoading?: boolean;
  title?: string;
  moreUrl?: string;
  banner?: BannerRecord;
};

export type CatalogBlockData = {
  TopBanners: BannersData;
  WideBanners: BannersData;
  BigWideBanners: BannersData;
  TopBannersWithSmall: TopBannersData;
  StretchedBanner: {banner: BannerRecord};
  SliderSmallBanners: SliderData;
  SliderSmallSquareBanners: SliderData;
  SliderBigSquareBanners: SliderData;
  SliderMediumBanners: SliderData;
  SliderVideo: SliderData;
  SliderBigBanners: SliderData;
  News: SliderData;
  InspirationWidget: SliderData;
  VerticalCarousel: SliderData;
  SubcategoriesList: {links: SubCategory[]};
  SliderProducts: ItemsData;
  SideBannerProducts: ItemsData;
  ProductGrid: ItemsData;
  InfoWidget: {title?: string; imageSrc?: string; description?: string};
  Categories: {items: CategoryTile[]};
  Trademarks: LinksData<SliderItem & {name?: string; src?: string}>;
  Offers: LinksData<Offer>;
  Products: ItemsData;
};

export type CatalogBlockProps<Type extends keyof CatalogBlockData> = PageBlockProps<
  CatalogBlockData[Type]
>;

export type LoadedItems = {byBlock?: Record<string, Item[]>; isLoading: boolean};

/** A grid has exactly this many tiles. With fewer items, it isn't rendered. */
const TILES = 6;

const fillGrid = (items: Item[]) => {
  const tiles = items.filter(isForEverybody).slice(0, TILES);
  return tiles.length === TILES ? tiles : [];
};

/** Block types that show any number of items. */
const STRIPS: readonly unknown[] = ['SliderProducts', 'Products'];

export const withItems = (block: PageBlock, {byBlock, isLoading}: LoadedItems): PageBlock => {
  const items = byBlock?.[block.id ?? ''] ?? [];
  const data: ItemsData = {
    ...block.data,
    items: STRIPS.includes(block.type) ? items : fillGrid(items),
    // Undefined instead of false, because `findBlockType` would take false for content and render
    // an empty block.
    isLoading: (isLoading && !byBlock) || undefined,
  };
  return {...block, data};
};
