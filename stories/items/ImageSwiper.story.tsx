/*
 * Shows ImageSwiper on its own and at the widths of item cards and rows. The photos come from the
 * item samples, and a factory wraps the swiper in a View that sets the width.
 */
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {itemSamples} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ImageSwiper'} satisfies StoryFile;

/**
 * An item without imageSrc gives an empty string, so the array holds strings only and keeps one
 * entry per item.
 */
const photos = itemSamples.items.map(({imageSrc = ''}) => imageSrc);

/**
 * Without a width the View gets undefined, which leaves its size to the layout.
 */
const show = (props: ComponentProps<typeof ImageSwiper>, width?: number) => () => (
  <View style={{width}}>
    <ImageSwiper photos={photos} {...props} />
  </View>
);
const {itemCardsWidth, itemRowWidth} = ApplicationStyles;
const inList = {isRounded: true, isLooped: true, withoutPreview: true, withLoading: true};

export const SetOfPhotos = show({});
export const SetOfPhotosDark = SetOfPhotos;
export const SinglePhoto = show({photos: photos.slice(0, 1)});
export const SinglePhotoDark = SinglePhoto;
export const WithVideoAnd3d = show({
  video: 'https://example.com/1.mp4',
  shouldShowVideo: true,
  photos3d: photos,
});
export const Card = show(inList, itemCardsWidth.width);
export const CardStretched = show({...inList, isStretched: true}, itemCardsWidth.width);
/**
 * slice(1, 3) excludes its end, so the swiper gets the photos at indexes 1 and 2.
 */
export const CardWithTwoPhotos = show(
  {...inList, photos: photos.slice(1, 3)},
  itemCardsWidth.width,
);
export const Row = show(inList, itemRowWidth);
export const RowWithoutDots = show({...inList, shouldHideBullets: true}, itemRowWidth);
