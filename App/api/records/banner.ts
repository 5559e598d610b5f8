/** A banner; the banner service and the blocks of the home page name its fields differently. */
export type BannerRecord = {
  id?: number | string;
  url?: string;
  title?: string;
  /** What the picture shows; the service for banners has it among the `params`. */
  alt?: string;
  pageId?: number;
  imageSrc?: string;
  src?: string;
  image_url?: string;
  srcImage?: string;
  image_src?: string;
  video_src?: string;
  video_url?: string;
  videoSrc?: string;
  noClick?: boolean;
  /** Goods on the picture; `left` and `top` are per cents. */
  hotSpots?: HotSpot[];
  organizationName?: string;
  organization_name?: string;
  /** The mark of an advertisement. */
  erid?: string;
  banner_place_id?: number;
  placeId?: number;
  place_id?: number;
  /** `value` is the moment at which it ends. */
  timer?: {title?: string; value?: string; color?: string};
  params?: {
    lowres_video_src?: string;
    no_click?: boolean;
    hot_spots?: HotSpot[];
    organization_name?: string;
    erid?: string;
    placeId?: number;
    title?: string;
    alt_text?: string;
    description?: string;
    buttonTitle?: string;
    sound?: string;
    url?: string;
  };
};

export type HotSpot = {product_id?: number; productId?: number; left?: number; top?: number};

/** Banners by page id and place id. */
export type BannersResponse = Record<string, Record<string, {banners?: BannerRecord[]}>>;

/** A block of the home page. */
export type HomeBlock = {
  /** What kind of block it is. */
  type: string;
  id?: number;
  /** Where it stands; the next page begins after the last one. */
  row_num?: number;
  data?: unknown;
  /** The recommendation algorithm. */
  algo?: string;
};
