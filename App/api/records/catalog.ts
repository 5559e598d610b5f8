import type {ItemBadge} from './item';
import type {FilterSelection} from './itemList';

export type CategoryRecord = {
  id: number;
  name?: string;
  path?: string;
  level?: number;
  is_leaf?: boolean;
  svg_icon?: string;
  icon?: string;
  h2_title?: string;
  full_slug?: string;
  photo?: string;
  name_alias?: string;
  items_parent_count?: number;
  /** HTML. */
  upper_text?: string;
  tree_id?: number;
  is_adult?: boolean;
  is_block_design?: boolean;
  is_only_for_legal_entities?: boolean;
};

/** Discount that grows with the quantity. Also used for offers, which have the same fields. */
export type VolumeDiscountRecord = {
  id: number;
  name?: string;
  announce?: string;
  description?: string;
  started_at?: string;
  expired_at?: string;
  image_url?: string;
  first_step_text?: string;
  slug?: string;
  banners?: unknown[];
};

/** Ready-made selection of filters that has its own page. */
export type FilterPageRecord = {
  id: number;
  name?: string;
  slug?: string;
  filters?: FilterSelection;
};

/** Promotion in a list, or category with special prices. */
export type PromotionRecord = {
  id: number;
  name?: string;
  title?: string;
  first_step_text?: string;
  short_description?: string;
  listing_image_url?: string;
  photo?: string;
  img?: string;
  /** Kind of promotion as text. `typeId` is its key. */
  type?: string;
  typeId?: string;
  /** In per cent. */
  maxDiscount?: number | string;
  endTime?: string;
  slug?: string;
  promo_link?: string;
  /** Set only for a category, which has no `promo_link`. */
  full_slug?: string;
};

/** Tab of the promotions screen. */
export type OfferType = {
  name?: string;
  type?: string;
  url?: string;
  isWebView?: boolean;
  shareUrl?: string;
  description?: string;
  /** Title above the terms of the promotion. */
  titleBlockInfo?: string;
  badge?: ItemBadge;
};
