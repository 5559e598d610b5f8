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

/** A discount that grows with the quantity, or an offer. */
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

/** A ready choice of filters with a page of its own. */
export type FilterPageRecord = {
  id: number;
  name?: string;
  slug?: string;
  filters?: FilterSelection;
};

/** A promotion among those of its tab, or a category with super prices. */
export type PromotionRecord = {
  id: number;
  name?: string;
  title?: string;
  first_step_text?: string;
  short_description?: string;
  listing_image_url?: string;
  photo?: string;
  img?: string;
  /** The kind as text, and as a key. */
  type?: string;
  typeId?: string;
  /** Per cent. */
  maxDiscount?: number | string;
  endTime?: string;
  slug?: string;
  promo_link?: string;
  /** Only a category has one, and no link. */
  full_slug?: string;
};

/** One tab of the promotions. */
export type OfferType = {
  name?: string;
  type?: string;
  url?: string;
  isWebView?: boolean;
  shareUrl?: string;
  description?: string;
  /** Heads the promotion's terms. */
  titleBlockInfo?: string;
  badge?: ItemBadge;
};
