/*
 * Shows a collection's photos for small and large item counts. At most five photos are passed, so
 * counts of 10 and 445 exceed the pictures given.
 */
import {WishCollectionPhotos} from 'App/components/wish/WishCollectionPhotos';
import type {StoryFile} from '../helpers/story';
import {wishPhotos} from '../helpers/wishSamples';

export default {title: 'WishCollectionPhotos'} satisfies StoryFile;

const photos = wishPhotos.slice(0, 5);

export const OnePhoto = () => <WishCollectionPhotos photos={photos.slice(0, 1)} itemsCount={1} />;
export const TenPhotos = () => <WishCollectionPhotos photos={photos} itemsCount={10} />;
export const ManyPhotos = () => <WishCollectionPhotos photos={photos} itemsCount={445} />;
export const ManyPhotosDark = ManyPhotos;
