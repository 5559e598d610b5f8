/*
 * Shows the description of the sample item, found by its `sid`; the scroll callback does nothing.
 */
import {ItemViewDescription} from 'App/screens/item/description/ItemViewDescription';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemViewDescription', decorators: withItemPage} satisfies StoryFile;

export const Regular = () => (
  <ItemViewDescription itemSid={pageItem.sid} onScrollToStart={() => undefined} />
);
export const RegularDark = Regular;
