/*
 * Shows the waiting list button for an item that is not yet on the list and for one that is. The
 * state comes from a prop, and each dark export is the same function as its plain one.
 */
import {AddToWaitingListButton} from 'App/components/blocks/items/AddToWaitingListButton';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'AddToWaitingListButton',
  args: storyStyles.paddingMedium,
} satisfies StoryFile;

const item = {itemSid: 1, itemId: 2};

export const Regular = () => <AddToWaitingListButton {...item} inWaitingList={false} />;
export const RegularDark = Regular;
export const InWaitingListRegular = () => <AddToWaitingListButton {...item} inWaitingList />;
export const InWaitingListDark = InWaitingListRegular;
