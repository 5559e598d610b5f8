/*
 * Renders the claim upload control empty, with two kinds of sample files, and with an error.
 * `onUpload` does nothing and `photos` is fixed, so picking a file adds nothing to the props.
 */
import {ClaimUpload} from 'App/components/claim/ClaimUpload';
import {noop} from '../helpers/action';
import {CLAIM_DOWNLOADS, CLAIM_FILES} from '../helpers/claimFiles';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ClaimUpload', args: storyStyles.paddingSmall} satisfies StoryFile;

export const Regular = () => <ClaimUpload onUpload={noop} />;
export const RegularDark = Regular;
export const WithFiles = () => <ClaimUpload photos={CLAIM_DOWNLOADS} onUpload={noop} />;
export const WithStoredFiles = () => <ClaimUpload photos={CLAIM_FILES} onUpload={noop} />;
/**
 * Uses the same files as WithStoredFiles, so the error is the only difference.
 */
export const WithError = () => (
  <ClaimUpload
    photos={CLAIM_FILES}
    error="Разрешена загрузка файлов только со следующими расширениями: png, jpg, jpeg, gif."
    onUpload={noop}
  />
);
