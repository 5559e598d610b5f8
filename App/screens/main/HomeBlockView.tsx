import {type ComponentType, memo} from 'react';
import {
  BestOffers,
  BigHighBanner,
  HorizontalOffers,
  MainCarousel,
  SingleBanner,
  VideoBannerBlock,
} from './BannerBlocks';
import {ProductCarousel, RowProducts} from './GoodsBlocks';
import type {BlockProps, HomeBlockData} from './homeBlocks';
import {Links} from './Links';

const views: {[Type in keyof HomeBlockData]: ComponentType<BlockProps<Type>>} = {
  MainCarousel,
  SingleBanner,
  VideoBanner: VideoBannerBlock,
  HorizontalOffers,
  BestOffers,
  BigHighBanner,
  LinkIcons: Links,
  SocialMedia: Links,
  Categories: Links,
  ProductCarousel,
  RowProducts,
};

/** A block of the home page, drawn by its type: anew only when it is itself concerned, not with the whole page. */
export const HomeBlockView = memo((props: BlockProps) => {
  const View = views[props.block.type] as ComponentType<BlockProps>;
  return <View {...props} />;
});
