import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import type {Item} from 'App/api/records/item';
import type {OfferLink} from 'App/components/home/FastOfferCarousel';
import {warnOnce} from 'App/helpers/warnOnce';

/** What the blocks of the home page show, by their type. */
export type HomeBlockData = {
  MainCarousel: {banners: BannerRecord[]};
  SingleBanner: {banner: BannerRecord};
  VideoBanner: BannerRecord;
  HorizontalOffers: {banners: BannerRecord[]; moreUrl?: string};
  BestOffers: {banners: BannerRecord[]; title?: string | null};
  BigHighBanner: {banner: BannerRecord; title?: string | null; moreUrl?: string};
  LinkIcons: {items: OfferLink[]; title?: string | null};
  SocialMedia: {items: OfferLink[]; title?: string | null};
  Categories: {items: OfferLink[]; title?: string | null};
  ProductCarousel: {items: Item[]; title?: string | null; moreUrl?: string};
  RowProducts: {items: Item[]; title?: string | null; moreUrl?: string};
};

type BlockType = keyof HomeBlockData;

/** A block that the app can draw. */
export type ShownBlock<Type extends BlockType = BlockType> = {
  [Each in Type]: Omit<HomeBlock, 'type' | 'data'> & {type: Each; data: HomeBlockData[Each]};
}[Type];

/** What draws a block is given. */
export type BlockProps<Type extends BlockType = BlockType> = {
  block: ShownBlock<Type>;
  /** In sight: banners move and videos play. */
  isVisible: boolean;
  /** Called for the banners of a strip, each of which comes into sight on its own. */
  onSeeBanner: (banner: BannerRecord, index: number) => void;
};

/** The field that a block can't do without. */
const CONTENT: {[Type in BlockType]: keyof HomeBlockData[Type]} = {
  MainCarousel: 'banners',
  SingleBanner: 'banner',
  VideoBanner: 'id',
  HorizontalOffers: 'banners',
  BestOffers: 'banners',
  BigHighBanner: 'banner',
  LinkIcons: 'items',
  SocialMedia: 'items',
  Categories: 'items',
  ProductCarousel: 'items',
  RowProducts: 'items',
};

const isShown = (block: HomeBlock): block is ShownBlock => {
  if (!Object.hasOwn(CONTENT, block.type)) {
    if (block.type !== 'SearchInput') {
      warnOnce(`The home page doesn't draw blocks of the type "${block.type}"`);
    }
    return false;
  }
  const data = block.data as Record<string, unknown> | null | undefined;
  const content = data?.[CONTENT[block.type as BlockType]];
  return Array.isArray(content) ? content.length > 0 : !!content;
};

/** Blocks that the app doesn't know, and those that came empty, take no room on the page. */
export const getShownBlocks = (blocks: HomeBlock[]) => blocks.filter(isShown);

/** The block that is drawn as the page's header. */
export type SearchInputData = {
  title?: string;
  subtitle?: string;
  gradient?: string[];
  link?: string;
  badge?: string;
  banner?: string;
  bigBanner?: string;
};

export const getSearchInput = (first?: HomeBlock) =>
  first?.type === 'SearchInput' ? ((first.data ?? {}) as SearchInputData) : undefined;

/** How the recommendations of a block are reported. */
export const getAlgo = ({algo, id}: Pick<HomeBlock, 'algo' | 'id'>) => algo ?? `block-${id}`;
