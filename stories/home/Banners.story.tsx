/*
 * Shows the banner carousel with various options, and a single picture banner with hot spots. The
 * carousel stories come from `show`, which holds the common props and lets a story override them.
 */
import {BannerPicture} from 'App/components/banners/BannerPicture';
import {Banners} from 'App/components/banners/Banners';
import type {ComponentProps} from 'react';
import {iosAction} from '../helpers/action';
import {getHomeSample} from '../helpers/homeSamples';
import {MockStore} from '../helpers/MockStore';
import {sampleVideo} from '../helpers/sampleVideo';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Banners', args: storyStyles.marginVertical} satisfies StoryFile;

const {banners} = getHomeSample('MainCarousel');
const advertisement = {
  organizationName: 'ООО «Северные промыслы»',
  erid: '2VtzqwX9tRk',
};

/**
 * The spread comes last, so a story's `banners` replace the sample ones.
 */
const show = (props: ComponentProps<typeof Banners>) => () => (
  <Banners
    banners={banners}
    placeId={1}
    pageType="storybook"
    onBannerPress={iosAction('banner press')}
    {...props}
  />
);

export const Regular = show({});
export const RegularWithoutLoop = show({
  offset: 24,
  withoutLoop: true,
  bannerStyles: {borderRadius: 12},
});
/** The first banner stays until its video has ended. */
export const WithFilm = show({
  banners: banners.map((banner, i) => (i ? banner : {...banner, video_src: sampleVideo})),
});
/**
 * Gives every banner the same advertiser fields, on copies, so the shared sample stays unchanged.
 */
export const WithAdvertising = show({
  withMargin: true,
  banners: banners.map(banner => ({...banner, ...advertisement})),
});

const {banner: room} = getHomeSample('BigHighBanner');
const onSale = {is_available_in_settlement: true, is_enough: true};
/**
 * Builds a status for each product in the picture's hot spots, keyed by product id: a spot with
 * product 7 gives `{7: {...onSale, id: 7}}`. Spots without a product id share the key 0.
 */
const statuses = Object.fromEntries(
  (room.hotSpots ?? []).map(({productId = 0}) => [productId, {...onSale, id: productId}]),
);
export const WithHotSpots = () => (
  <MockStore state={{itemStatus: {list: {test: statuses}}}}>
    <BannerPicture banner={room} autoHeight />
  </MockStore>
);
