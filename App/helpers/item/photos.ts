import type {ItemPhoto, ServerItem} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {toList} from 'App/helpers/server/coerce';

/** Returns the address of an item's main photo, large enough for a card. */
export const getItemPhotoUrl = (item: Partial<ServerItem>): string => {
  const {image, img, img_url, imageSrc, photos} = item;
  return toCardRendition(image || img || img_url || imageSrc || getPhotoUrl(photos?.[0]));
};

/**
 * Returns the address of a photo for a card. Some services send a small thumbnail, which would look
 * blurred there.
 */
export const toCardRendition = (address = '') =>
  address.replace('140.jpg', deviceConfig.isTablet ? '700.jpg' : '400.jpg');

/**
 * Returns the address of a photo. If the server sends only the folder that contains the photo in
 * several sizes, chooses a size.
 */
export const getPhotoUrl = (photo?: ItemPhoto | null): string => {
  const address = typeof photo === 'string' ? photo : (photo?.url_part ?? '');
  return address.endsWith('/') ? `${address}${Constants.photoSize}` : address;
};

/**
 * Whether the user can swipe through several pictures on a card. A video counts as a picture,
 * because it is shown before the photos.
 */
export const hasSeveralPictures = ({photos, videoCoverUrl}: Partial<ServerItem>): boolean =>
  toList(photos).length > 1 || !!videoCoverUrl;

/**
 * Returns the address of a large version of the photo. The website stores the photos of items in
 * several sizes under the same path.
 */
export const toLargeRendition = (address: string) =>
  address.replace(/\/700\.jpg(?=$|[?#])/, '/1600.jpg');
