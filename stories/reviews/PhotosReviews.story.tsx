/*
 * Renders PhotosReviews with photos taken from the mock store.
 */
import {PhotosReviews} from 'App/components/reviews/PhotosReviews';
import {withStore} from '../helpers/MockStore';
import {reviewPhotos} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';

/**
 * Used both as the store key and as the prop; the two must match for the photos to be found.
 */
const itemId = 29455;

export default {
  title: 'PhotosReviews',
  decorators: withStore({catalog: {photosReviews: {[itemId]: {items: reviewPhotos}}}}),
} satisfies StoryFile;

export const Regular = () => <PhotosReviews itemId={itemId} />;
export const RegularDark = Regular;
