/*
 * Shows EllipseImages with three, two and one image from the review samples.
 */
import {EllipseImages} from 'App/components/reviews/EllipseImages';
import {evaluationItemsMock} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'EllipseImage', args: storyStyles.alignCenter} satisfies StoryFile;

const images = evaluationItemsMock.items.map(({imgUrl}) => imgUrl);

/**
 * The one story that sets size, withAll and sizeItems; the others leave these to the component.
 */
export const Img6 = () => (
  <EllipseImages images={images.slice(0, 3)} size={44} withAll sizeItems={3} />
);
export const Img1 = () => <EllipseImages images={images.slice(0, 1)} />;
export const Img2 = () => <EllipseImages images={images.slice(0, 2)} />;
