/*
 * Shows the sticky header of a search list. The decorator fills the store from the
 * `narrowedSearch` sample, and the header finds its list there by `SEARCH_LIST_ID`, so the sample
 * and the id belong together.
 */
import {SearchStickyHeader} from 'App/components/search/SearchStickyHeader';
import {withStore} from '../helpers/MockStore';
import {narrowedSearch, SEARCH_LIST_ID} from '../helpers/searchSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'SearchStickyHeader',
  args: storyStyles.marginHorizontal,
  decorators: withStore(narrowedSearch),
} satisfies StoryFile;

export const Regular = () => <SearchStickyHeader itemListID={SEARCH_LIST_ID} />;
export const RegularDark = Regular;
