/**
 * Banner. The banner service and the blocks of the home page use different names for its fields.
 */
export type BannerRecord = {
  id?: number | string;
  url?: string;
  title?: string;
  /** Description of the image. The banner service sends it in `params`. */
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
  /** Items in the image. Their positions `left` and `top` are percentages. */
  hotSpots?: HotSpot[];
  organizationName?: string;
  organization_name?: string;
  /** Registration id of an advertisement. */
  erid?: string;
  banner_place_id?: number;
  placeId?: number;
  place_id?: number;
  /** `value` is the time at which the countdown ends. */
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

/** Banners, keyed by page id and then by place id. */
export type BannersResponse = Record<string, Record<string, {banners?: BannerRecord[]}>>;

export type HomeBlock = {
  type: string;
  id?: number;
  /** Row of the block. To load the next page, pass the row of the last block to `getHomeBlocks`. */
  row_num?: number;
  data?: unknown;
  /** Algorithm that chose the recommendations. Reported to analytics. */
  algo?: string;
};
