/*
 * Shows the sort options twice, as a plain list and inside `ModalSort`, both within the
 * decorator's filtered list.
 */
import {ModalSort} from 'App/components/filters/bar/ModalSort';
import {SortList} from 'App/components/filters/bar/SortList';
import {Constants} from 'App/config/Constants';
import {iosAction} from '../helpers/action';
import {withFilteredList} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'SortList',
  args: storyStyles.marginLeft,
  decorators: withFilteredList,
} satisfies StoryFile;

/**
 * Shared by both stories, so that list and sheet start with the same sort type and log a selection
 * under the same label.
 */
const sort = {sortType: Constants.sortType.search, onSortSelected: iosAction('sort selected')};

export const Regular = () => <SortList {...sort} />;
export const RegularDark = Regular;
export const Sheet = () => <ModalSort {...sort} />;
export const SheetDark = Sheet;
