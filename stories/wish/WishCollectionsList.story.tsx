/*
 * Shows the collections list when empty, filled, dark and with one collection hidden. The
 * decorator fills the store, List reads it through the hook and passes the result on.
 */
import {useWishCollections} from 'App/components/wish/useWishCollections';
import {WishCollectionsList} from 'App/components/wish/WishCollectionsList';
import {COLLECTIONS_KEY} from 'App/store/wish/collections';
import type {ComponentProps} from 'react';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {wishPhotos} from '../helpers/wishSamples';

const collections = [
  {id: 416293, name: 'Канцтовары', items_count: 1, photos: wishPhotos.slice(0, 1)},
  {id: 416294, name: 'Для дома', items_count: 0},
];

/**
 * The story name selects the data, so renaming the Empty export would give it the filled list.
 */
export default {
  title: 'WishCollectionsList',
  decorators: withStore(({name}) => ({
    wish: {
      collections: {items: name === 'Empty' ? [] : collections, loadedKey: COLLECTIONS_KEY},
    },
  })),
} satisfies StoryFile;

const List = (props: Omit<ComponentProps<typeof WishCollectionsList>, 'collections'>) => {
  const collectionState = useWishCollections();
  return <WishCollectionsList collections={collectionState} {...props} />;
};

export const Empty = () => <List isDarkMode={false} />;
export const Regular = () => <List isDarkMode={false} />;
export const Dark = () => <List isDarkMode />;
/**
 * The hidden id belongs to 'Для дома', the collection with no items or photos.
 */
export const HideId = () => <List isDarkMode={false} hideCollectionId={416294} />;
