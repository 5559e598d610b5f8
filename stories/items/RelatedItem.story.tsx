/*
 * Shows RelatedItem in its card, block, badge and compare looks, and with adult and out-of-stock
 * items. Each Dark story reuses the function of its light twin.
 */
import {RelatedItem, type RelatedItemLook} from 'App/components/recommendations/RelatedItem';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {itemSamples, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'RelatedItem',
  args: storyStyles.alignItemsCenter,
  decorators: withItemStatuses,
} satisfies StoryFile;

const {sample, longName, adult, outOfStock, items} = itemSamples;

/**
 * look holds the layout flags and props the rest, so a story can change the item without touching
 * its look. props is spread after look and the defaults, so it wins where keys meet; show({},
 * {relatedItem: adult}) is the plain look with another item.
 */
const show =
  (look: RelatedItemLook, props: Partial<ComponentProps<typeof RelatedItem>> = {}) =>
  () => (
    <View>
      <RelatedItem relatedItem={sample} position={1} {...look} {...props} />
    </View>
  );

export const Card = show({hideWish: true});
export const CardDark = Card;
export const StretchedRegular = show({hideWish: true, isStretched: true});
export const StretchedDark = StretchedRegular;
export const CardWithFadeRegular = show({isCard: true});
export const CardWithFadeDark = CardWithFadeRegular;
export const BlocksRegular = show({isBlockCatalog: true});
export const BlocksDark = BlocksRegular;
export const CardWithBadgesAndRating = show(
  {isCard: true, useRatingBlock: true, withBadges: true},
  {relatedItem: items[0]},
);
export const WithCompare = show({withCompare: true}, {relatedItem: longName});
export const Adult = show({}, {relatedItem: adult});
export const OutOfStock = show({}, {relatedItem: outOfStock});
