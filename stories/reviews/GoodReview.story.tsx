/*
 * Shows a single GoodReview and the OtherItems tile with two item counts.
 */
import {GoodReview, OtherItems} from 'App/components/reviews/GoodReview';
import {evaluationItemsMock} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'GoodReview', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * Sets the first item apart, so images holds the pictures of the second and third.
 */
const [first, ...others] = evaluationItemsMock.items;
const images = others.slice(0, 2).map(({imgUrl}) => imgUrl);

/**
 * The guard keeps GoodReview from getting an undefined item when the samples are empty.
 */
export const Regular = () => first && <GoodReview item={first} width={328} />;
export const RegularDark = Regular;
export const IsAll = () => <OtherItems sizeItems={3} images={images} />;
export const isAll2Items = () => <OtherItems sizeItems={2} images={images} />;
