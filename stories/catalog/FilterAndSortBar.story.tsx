/*
 * Renders the filter and sort bar for the catalog. The decorator fills `catalog.sorts` from a
 * fixture, while the story passes only the sort type.
 */
import {FilterAndSortBar} from 'App/components/filters/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {sortAnswers} from 'App/fixtures/answers/sorts';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'FilterAndSortBar',
  decorators: withStore({catalog: {sorts: sortAnswers.getSortList.items}}),
} satisfies StoryFile;

export const Regular = () => <FilterAndSortBar sortType={Constants.sortType.catalog} />;
export const RegularDark = Regular;
