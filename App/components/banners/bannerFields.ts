import type {BannerRecord} from 'App/api/records/banner';

export const getBannerPicture = ({imageSrc, image_url, srcImage, image_src, src}: BannerRecord) =>
  imageSrc || image_url || srcImage || image_src || src;

/** Text of the picture, for screen readers. */
export const getBannerLabel = ({title, alt, params}: BannerRecord) =>
  title || alt || params?.title || params?.alt_text || undefined;

/** Prefers the smaller file if there are two. */
export const getBannerVideo = ({params, video_src, videoSrc}: BannerRecord) =>
  params?.lowres_video_src || video_src || videoSrc;

/** Adds `placeId` for analytics, unless the banner already has one. */
export const withPlaceId = (banner: BannerRecord, placeId?: number) =>
  placeId && !banner.banner_place_id && !banner.placeId ? {...banner, placeId} : banner;

/** Items that are marked in the picture. */
export const getHotSpots = ({params, hotSpots}: BannerRecord) => params?.hot_spots ?? hotSpots;

export const isBannerInert = ({params, noClick}: BannerRecord) => !!(params?.no_click ?? noClick);

/** Details of the advertiser, which the law requires. */
export const getAdDisclosure = (banner: BannerRecord) => ({
  name: banner.params?.organization_name || banner.organizationName || banner.organization_name,
  erid: banner.params?.erid || banner.erid,
  url: banner.url,
  bannerId: banner.id,
  placeId: banner.banner_place_id ?? banner.placeId ?? banner.place_id,
});
