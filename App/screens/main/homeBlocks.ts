import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import type {Item} from 'App/api/records/item';
import type {OfferLink} from 'App/components/home/FastOfferCarousel';

/** What the home page's blocks hold, by their type. */
export type HomeBlockData = {
  SearchInput: {
    title?: string;
    subtitle?: string;
    gradient?: string[];
    link?: string;
    badge?: string;
    banner?: string;
    bigBanner?: string;
  };
  MainCarousel: {banners?: BannerRecord[]};
  LinkIcons: {items?: OfferLink[]; title?: string};
  SocialMedia: {items?: OfferLink[]; title?: string};
  Categories: {items?: OfferLink[]; title?: string};
  SingleBanner: {banner?: BannerRecord};
  VideoBanner: BannerRecord;
  HorizontalOffers: {banners?: BannerRecord[]; moreUrl?: string};
  ProductCarousel: {items?: Item[]; title?: string; moreUrl?: string};
  RowProducts: {items?: Item[]; title?: string; moreUrl?: string};
  BestOffers: {title?: string; banners?: BannerRecord[]};
  BigHighBanner: {title?: string; banner?: BannerRecord; moreUrl?: string};
};

type KnownBlock = {
  [Type in keyof HomeBlockData]: Omit<HomeBlock, 'type' | 'data'> & {
    type: Type;
    data: HomeBlockData[Type];
  };
}[keyof HomeBlockData];

/** Nothing that the server sends is sure: a block without data draws nothing. */
export const asKnownBlock = (block: HomeBlock) =>
  typeof block.data === 'object' && block.data !== null ? (block as KnownBlock) : undefined;

export const getSearchInput = (block?: HomeBlock) => {
  const known = block && asKnownBlock(block);
  return known?.type === 'SearchInput' ? known.data : undefined;
};

/** How the recommendations of a block are reported. */
export const getAlgo = ({algo, id}: HomeBlock) => algo ?? `block-${id}`;
