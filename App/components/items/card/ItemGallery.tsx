import type {Item} from 'App/api/records/item';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {Constants} from 'App/config/Constants';
import {getItemPhoto} from 'App/helpers/item/photos';
import {dimmedPhoto} from './ItemPhoto';

type ItemGalleryProps = {
  item: Item;
  /** The kind of list around, for the reports. */
  listType: 'cards' | 'row';
  isStretched?: boolean;
  /** The item can't be had now. */
  isDimmed?: boolean;
};

/** The first photos of an item in a list, to leaf through. */
export const ItemGallery = ({item, listType, isStretched, isDimmed}: ItemGalleryProps) => (
  <ImageSwiper
    photos={item.photos?.slice(0, Constants.maxImageCount)}
    img={getItemPhoto(item)}
    itemId={item.id}
    listType={listType}
    isStretched={isStretched}
    isRounded
    isLooped
    withoutPreview
    withLoading
    shouldHideBullets
    imageStyle={isDimmed && dimmedPhoto}
  />
);
