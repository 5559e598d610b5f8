/*
 * Shows DoubleButton with the sample buttons and with just the first.
 */
import {DoubleButton} from 'App/components/profile/DoubleButton';
import {getProfileSamples} from '../helpers/profileSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'DoubleButton'} satisfies StoryFile;

/**
 * A missing sample or missing buttons gives an empty list instead of an error at module load.
 */
const buttons = getProfileSamples('DoubleButton')[0]?.buttons ?? [];

export const Regular = () => <DoubleButton buttons={buttons} />;
export const RegularDark = Regular;
export const OneButton = () => <DoubleButton buttons={buttons.slice(0, 1)} />;
