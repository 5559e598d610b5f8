/*
 * Shows the lower part of the item page in a scroll view, with switches for a stretched photo and
 * for an order of an item that is not in stock.
 */
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {BottomItemView} from 'App/screens/item/BottomItemView';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'BottomItemView', decorators: withItemPage} satisfies StoryFile;

const show =
  ({isNotInStockOrder = false, hasStretchedPhoto = false} = {}) =>
  () => (
    <ScrollView>
      <BottomItemView
        item={{...pageItem, hasStretchedPhoto}}
        isNear={false}
        isNotInStockOrder={isNotInStockOrder}
      />
    </ScrollView>
  );

/**
 * Both switches default to false.
 */
export const Regular = show();
export const WithStretched = show({hasStretchedPhoto: true});
export const NotInStockOrder = show({isNotInStockOrder: true});
