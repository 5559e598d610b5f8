/*
 * Shows RecommendationCard in a 200-wide box with different samples, stretched and out of stock.
 * One factory gives the default item and handler, and stories override them.
 */
import {RecommendationCard} from 'App/components/recommendations/RecommendationCard';
import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';
import {action} from '../helpers/action';
import {itemSamples, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'RecommendationCard',
  args: storyStyles.main,
  decorators: withItemStatuses,
} satisfies StoryFile;

const {sample, longName, outOfStock, items} = itemSamples;

/**
 * styles is declared at the end of the module, which works because it is read only when a story
 * renders. An item in props replaces sample, as in show({item: longName}).
 */
const show = (props: Partial<ComponentProps<typeof RecommendationCard>>) => () => (
  <View style={styles.place}>
    <RecommendationCard
      item={sample}
      index={0}
      onUpdateItemInCart={action('onUpdateItemInCart')}
      {...props}
    />
  </View>
);

export const Regular = show({});
export const RegularItemView = show({item: items[0]});
export const RegularDark = Regular;
export const WithStretched = show({isStretched: true});
export const LongName = show({item: longName});
export const OutOfStock = show({item: outOfStock, isWishList: true});

const styles = StyleSheet.create({place: {width: 200}});
