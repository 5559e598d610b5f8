/*
 * Shows RelatedItemsBlock with the ordinary samples and with a wider set, in list, card and block
 * looks.
 */
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Fixtures} from 'App/fixtures/Fixtures';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {itemSamples, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'RelatedItemsBlock', decorators: withItemStatuses} satisfies StoryFile;

const {items, longName, adult, outOfStock} = itemSamples;
/**
 * Adds the long-named, adult and out-of-stock items after the ordinary ones, so the EveryKind
 * stories cover them in one render.
 */
const all = [...items, longName, adult, outOfStock];

export const List = () => <RelatedItemsBlock items={items} isList />;
export const Card = () => <RelatedItemsBlock items={items} />;
export const EveryKind = () => (
  <RelatedItemsBlock items={all} title={Fixtures.getRecommendations.name} withCompare />
);
export const EveryKindInBlocks = () => (
  <RelatedItemsBlock items={all} isCard withBadges useRatingBlock />
);
/**
 * The ScrollView lets the full set be scrolled when it outgrows the screen.
 */
export const EveryKindInGrid = () => (
  <ScrollView>
    <RelatedItemsBlock items={all} title={Fixtures.getRecommendations.name} isList />
  </ScrollView>
);
