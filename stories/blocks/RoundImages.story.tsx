/*
 * Shows a row of round pictures in the default size, in the medium size, and with a single
 * picture.
 */
import {RoundImages} from 'App/components/blocks/pictures/RoundImages';
import {getPicture} from 'App/fixtures/shop/pictures';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'RoundImages', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The const assertion keeps the names as literals for getPicture. Note that map also passes the
 * index as a second argument.
 */
const images = (['mug', 'yarn', 'plant'] as const).map(getPicture);

export const Regular = () => <RoundImages images={images} />;
export const Medium = () => <RoundImages images={images} isMedium />;
export const Single = () => <RoundImages images={images.slice(0, 1)} />;
