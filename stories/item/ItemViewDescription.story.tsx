import {ItemViewDescription} from 'App/screens/item/description/ItemViewDescription';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemViewDescription', decorators: withItemPage} satisfies StoryFile;

const show = (sentences: number) => () => (
  <ItemViewDescription
    item={{...pageItem, description: 'Толстые стенки долго держат тепло. '.repeat(sentences)}}
    onScrollToStart={() => undefined}
  />
);

export const Regular = show(30);
export const RegularDark = Regular;
export const Short = show(2);
