import {RoundImages} from 'App/components/blocks/pictures/RoundImages';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'RoundImages', args: storyStyles.paddingMedium} satisfies StoryFile;

const images = ['/sample/1.jpg', '/sample/2.jpg', '/sample/3.jpg'];

export const Regular = () => <RoundImages images={images} />;
export const Medium = () => <RoundImages images={images} isMedium />;
export const Single = () => <RoundImages images={images.slice(0, 1)} />;
