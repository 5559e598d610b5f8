import type {ItemPhoto, ServerItem} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';

/** The one photo that stands for an item. */
export const getItemPhoto = ({image, img, imageSrc, photos}: Partial<ServerItem>): string =>
  image || img || imageSrc || getPhotoAddress(photos?.[0]);

/** Empty for a photo that has no address. Its record names the folder, or already one of the files there. */
export const getPhotoAddress = (photo?: ItemPhoto | null): string => {
  const address = typeof photo === 'string' ? photo : (photo?.url_part ?? '');
  return address.endsWith('/') ? `${address}${Constants.photoSize}` : address;
};

/** The site keeps photos of goods in several sizes under the same path. */
export const toLargeRendition = (address: string) =>
  address.replace(/\/700\.jpg(?=$|[?#])/, '/1600.jpg');
