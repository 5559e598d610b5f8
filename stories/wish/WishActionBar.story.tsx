/*
 * Shows the wish list action bar when it is usable, when nothing is marked and when it is busy.
 * The two flags are set separately, and the handlers do nothing.
 */
import {WishActionBar} from 'App/components/wish/WishActionBar';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'WishActionBar'} satisfies StoryFile;

const show = (state: {disabled: boolean; isBusy: boolean}) => () => (
  <WishActionBar onRemove={noop} onBuy={noop} onAddToCollection={noop} {...state} />
);

export const Regular = show({disabled: false, isBusy: false});
export const RegularDark = Regular;
export const NothingMarked = show({disabled: true, isBusy: false});
export const Busy = show({disabled: false, isBusy: true});
