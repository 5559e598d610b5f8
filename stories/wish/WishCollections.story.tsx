/*
 * Shows the wish collections from shared samples, enabled and disabled. The disabled flag is the
 * only difference, and pressing a collection or the create button does nothing.
 */
import {WishCollections} from 'App/components/wish/WishCollections';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {wishCollections} from '../helpers/wishSamples';

export default {title: 'WishCollections'} satisfies StoryFile;

const show = (disabled: boolean) => () => (
  <WishCollections
    collections={wishCollections}
    onPressCollection={noop}
    onPressCreate={noop}
    disabled={disabled}
  />
);

export const Regular = show(false);
export const RegularDark = Regular;
export const Disabled = show(true);
