/*
 * Shows the file carousel with two sets of claim files, the second of which also names a photo
 * source.
 */
import {FilesCarousel} from 'App/components/ui/files/FilesCarousel';
import {noop} from '../helpers/action';
import {CLAIM_DOWNLOADS, CLAIM_FILES} from '../helpers/claimFiles';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'FilesCarousel', args: storyStyles.paddingSmall} satisfies StoryFile;

/**
 * Calling this hands back noop instead of running it. The files are constants, so a removal leaves
 * the list as given.
 */
const onRemoveFile = () => noop;

export const Regular = () => <FilesCarousel files={CLAIM_DOWNLOADS} onRemoveFile={onRemoveFile} />;
export const RegularWithPhotoSource = () => (
  <FilesCarousel files={CLAIM_FILES} photoSource="claim-item-photo" onRemoveFile={onRemoveFile} />
);
