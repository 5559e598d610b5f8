import {RelatedItem, type RelatedItemLook} from 'App/components/recommendations/RelatedItem';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {iosAction} from '../helpers/action';
import {itemSamples, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'RelatedItem',
  args: storyStyles.alignItemsCenter,
  decorators: withItemStatuses,
} satisfies StoryFile;

const {sample, longName, adult, outOfStock, items} = itemSamples;

const show =
  (look: RelatedItemLook, props: Partial<ComponentProps<typeof RelatedItem>> = {}) =>
  () => (
    <View>
      <RelatedItem
        relatedItem={sample}
        position={1}
        onPress={iosAction('onPress')}
        addOrRemoveWishItem={iosAction('addOrRemoveWishItem action')}
        {...look}
        {...props}
      />
    </View>
  );
const dark = {isDarkMode: true};

export const Card = show({hideWish: true});
export const CardDark = show({hideWish: true}, dark);
export const StretchedRegular = show({hideWish: true, isStretched: true});
export const StretchedDark = show({hideWish: true, isStretched: true}, dark);
export const CardWithFadeRegular = show({isCard: true});
export const CardWithFadeDark = show({isCard: true}, dark);
export const BlocksRegular = show({isBlockCatalog: true});
export const BlocksDark = show({isBlockCatalog: true}, dark);
export const CardWithBadgesAndRating = show(
  {isCard: true, useRatingBlock: true, withBadges: true},
  {relatedItem: items[0]},
);
export const WithCompare = show({withCompare: true}, {relatedItem: longName});
export const Adult = show({}, {relatedItem: adult, isAdult: true});
export const OutOfStock = show({}, {relatedItem: outOfStock});
