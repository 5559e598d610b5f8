/*
 * Shows the item's main information block, for the plain sample item and for one with assembling.
 */
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {InfoBlock} from 'App/screens/item/InfoBlock';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'InfoBlock', decorators: withItemPage} satisfies StoryFile;

export const Regular = () => (
  <ScrollView>
    <InfoBlock item={pageItem} currencySign="₽" />
  </ScrollView>
);
export const RegularDark = Regular;
/**
 * The fragment list has one entry even when the sample item has no picture, because of the empty
 * string fallback.
 */
export const BookWithAssembling = () => (
  <ScrollView>
    <InfoBlock
      item={{...pageItem, hasAssembling: true, imageFragmentUrls: [pageItem.img ?? '']}}
      currencySign="₽"
    />
  </ScrollView>
);
