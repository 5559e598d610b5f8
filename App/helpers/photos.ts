import type {ItemPhoto} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';

/** Empty for a photo that has no address. */
export const getPhotoAddress = (photo: ItemPhoto): string => {
  if (typeof photo === 'string') return photo;
  return photo.url_part ? `${photo.url_part}${Constants.photoSize}` : '';
};

/** The site keeps photos of goods in several sizes under the same path. */
export const toLargeRendition = (address: string) =>
  address.replace(/\/700\.jpg(?=$|[?#])/, '/1600.jpg');
