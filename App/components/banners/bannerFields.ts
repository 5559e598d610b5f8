import type {BannerRecord} from 'App/api/records/banner';

export const getBannerPicture = ({imageSrc, image_url, srcImage, image_src, src}: BannerRecord) =>
  imageSrc || image_url || srcImage || image_src || src;

/** What the picture says, for who can't see it. */
export const getBannerLabel = ({title, alt, params}: BannerRecord) =>
  title || alt || params?.title || params?.alt_text || undefined;

/** The smaller file, where there are two. */
export const getBannerVideo = ({params, video_src, videoSrc}: BannerRecord) =>
  params?.lowres_video_src || video_src || videoSrc;

/** Banners that don't name their place are reported under the one that they were asked for. */
export const withPlaceId = (banner: BannerRecord, placeId?: number) =>
  placeId && !banner.banner_place_id && !banner.placeId ? {...banner, placeId} : banner;

/** Goods on the picture. */
export const getHotSpots = ({params, hotSpots}: BannerRecord) => params?.hot_spots ?? hotSpots;

/** Some banners only show something. */
export const isBannerInert = ({params, noClick}: BannerRecord) => !!(params?.no_click ?? noClick);

/** What the law wants an advertisement to say of itself. */
export const getAdDisclosure = (banner: BannerRecord) => ({
  name: banner.params?.organization_name || banner.organizationName || banner.organization_name,
  erid: banner.params?.erid || banner.erid,
  url: banner.url,
  bannerId: banner.id,
  placeId: banner.banner_place_id ?? banner.placeId ?? banner.place_id,
});
