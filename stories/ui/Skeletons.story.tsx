/*
 * Shows the loading placeholders of several screens. The main screen has a component of its own,
 * and the others pass a layout from skeletonLayouts to the common SkeletonLoader.
 */
import {MainScreenSkeleton} from 'App/components/ui/skeletons/MainScreenSkeleton';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';

/**
 * The fixed height of 760 with hidden overflow cuts off anything taller, so a long skeleton cannot
 * stretch the story.
 */
export default {
  title: 'Skeletons',
  decorators: [variant => <View style={{height: 760, overflow: 'hidden'}}>{variant()}</View>],
} satisfies StoryFile;

export const Main = () => <MainScreenSkeleton />;
export const Cards = () => <SkeletonLoader screen={skeletonLayouts.cardsLoaderWithHeader} />;
export const Wish = () => <SkeletonLoader screen={skeletonLayouts.wish} />;
export const Catalog = () => <SkeletonLoader screen={skeletonLayouts.catalog} />;
export const Promo = () => <SkeletonLoader screen={skeletonLayouts.promoAndDiscounts} />;
export const Profile = () => <SkeletonLoader screen={skeletonLayouts.profile} />;
export const Cart = () => <SkeletonLoader screen={skeletonLayouts.cartViewScreen} />;
