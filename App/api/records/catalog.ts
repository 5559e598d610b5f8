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
export type FilterPageRecord = {id: number; name?: string; slug?: string; filters?: unknown};

/** One tab of the promotions. */
export type OfferType = {
  name?: string;
  type?: string;
  url?: string;
  isWebView?: boolean;
  shareUrl?: string;
  description?: string;
  titleBlockInfo?: unknown;
  badge?: unknown;
};

/** A text page of the site. */
export type InfoPage = {id: number; name?: string; text?: string; [field: string]: unknown};
