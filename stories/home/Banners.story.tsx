import {Banners} from 'App/components/banners/Banners';
import type {ComponentProps} from 'react';
import {iosAction} from '../helpers/action';
import {getHomeSample} from '../helpers/homeSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Banners', args: storyStyles.marginVertical} satisfies StoryFile;

const {banners} = getHomeSample('MainCarousel');
const advertisement = {
  organizationName: 'ООО «Северные промыслы»',
  erid: '2VtzqwX9tRk',
};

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
export const WithAdvertising = show({
  withMargin: true,
  banners: banners.map(banner => ({...banner, ...advertisement})),
});
