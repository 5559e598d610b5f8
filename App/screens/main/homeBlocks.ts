import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import type {HomeItem} from 'App/api/records/item';
import type {ActualOrder} from 'App/api/records/order';
import type {PageBlockProps} from 'App/components/blocks/blockTypes';
import type {OfferLink} from 'App/components/home/FastOfferCarousel';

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
  ProductCarousel: {items: HomeItem[]; title?: string | null; moreUrl?: string};
  RowProducts: {items: HomeItem[]; title?: string | null; moreUrl?: string};
  /** Contains only the title. The stories load separately. */
  Story: {title?: string | null} | undefined;
  Mood: MoodSelection[];
  /** The user's current orders. */
  OrderReadyWidget: ActualOrder[];
};

/** Mood: a themed selection of items below a banner. */
export type MoodSelection = {
  id?: number | string;
  title?: string;
  /** Name of the block in analytics events. */
  blockTitle?: string;
  algo?: string;
  imageSrc?: string;
  backgroundColor?: string;
  bannerUrl?: string;
  noClickBanner?: boolean;
  /** Link to all items of the selection. */
  url?: string;
  placeId?: number;
  banner_place_id?: number;
  place_id?: number;
  items?: HomeItem[];
};

export type HomeBlockProps<Type extends keyof HomeBlockData> = PageBlockProps<HomeBlockData[Type]>;

/** Data of the block that is rendered as the page's header. */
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
