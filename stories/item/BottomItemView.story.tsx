import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {BottomItemView} from 'App/screens/item/BottomItemView';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'BottomItemView', decorators: withItemPage} satisfies StoryFile;

const show = (isNotInStockOrder: boolean, hasStretchedPhoto: boolean) => () => (
  <ScrollView>
    <BottomItemView
      item={{...pageItem, hasStretchedPhoto}}
      isNear={false}
      isNotInStockOrder={isNotInStockOrder}
    />
  </ScrollView>
);

export const Regular = show(false, false);
export const WithStretched = show(false, true);
export const NotInStockOrder = show(true, false);
