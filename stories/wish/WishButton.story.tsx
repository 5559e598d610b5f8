/*
 * Shows the wish button for a wished item and for one that is not. The button gets only an id, so
 * its state comes from the item status list that the decorator puts in the store.
 */
import {WishButton} from 'App/components/wish/WishButton';
import {iosAction} from '../helpers/action';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

/**
 * Used as the list key, as the stored id and by Regular, so the three agree. Id 52107 has no entry
 * in the list.
 */
const wishedId = 4821;

export default {
  title: 'WishButton',
  args: [storyStyles.flex, storyStyles.marginLeft],
  decorators: withStore({
    itemStatus: {list: {test: {[wishedId]: {id: wishedId, wish_item: 1}}}},
  }),
} satisfies StoryFile;

const onAction = iosAction('WishButton pressed');

export const Regular = () => <WishButton itemID={wishedId} onAction={onAction} />;
export const RegularDark = Regular;
export const Unchecked = () => <WishButton itemID={52107} onAction={onAction} />;
export const UncheckedDark = Unchecked;
export const StyledContainer = Unchecked;
export const StyledContainerDark = StyledContainer;
export const Disabled = () => <WishButton itemID={52107} onAction={onAction} disabled />;
export const OnItemPage = () => <WishButton itemID={52107} onAction={onAction} color="#1B1D23" />;
