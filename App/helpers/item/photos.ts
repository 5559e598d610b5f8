import type {ItemPhoto, ServerItem} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {toList} from 'App/helpers/server/coerce';

/** The one photo that stands for an item. */
export const getItemPhoto = (item: Partial<ServerItem>): string => {
  const {image, img, img_url, imageSrc, photos} = item;
  return toCardRendition(image || img || img_url || imageSrc || getPhotoUrl(photos?.[0]));
};

/** Some services name a thumbnail, which is blurred where it is as wide as a card. */
export const toCardRendition = (address = '') =>
  address.replace('140.jpg', deviceConfig.isTablet ? '700.jpg' : '400.jpg');

/** Empty for a photo that has no address. Its record names the folder, or already one of the files there. */
export const getPhotoUrl = (photo?: ItemPhoto | null): string => {
  const address = typeof photo === 'string' ? photo : (photo?.url_part ?? '');
  return address.endsWith('/') ? `${address}${Constants.photoSize}` : address;
};

/** Whether a card has something to leaf through: a short film stands before its photos. */
export const hasSeveralPictures = ({photos, videoCoverUrl}: Partial<ServerItem>): boolean =>
  toList(photos).length > 1 || !!videoCoverUrl;

/** The site keeps photos of goods in several sizes under the same path. */
export const toLargeRendition = (address: string) =>
  address.replace(/\/700\.jpg(?=$|[?#])/, '/1600.jpg');
