import {WishCollectionsList} from 'App/components/wish/WishCollectionsList';
import {Fixtures} from 'App/fixtures/Fixtures';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

const collections = [
  {id: 416293, name: 'Канцтовары', items_count: 1, photos: [Fixtures.item.img ?? '']},
  {id: 416294, name: 'Для дома', items_count: 0},
];

export default {
  title: 'WishCollectionsList',
  decorators: withStore(({name}) => ({
    wish: {
      collections: name === 'Empty' ? [] : collections,
      collectionsMeta: {totalCount: 1, pageCount: 1, currentPage: 1, perPage: 50},
    },
  })),
} satisfies StoryFile;

export const Empty = () => <WishCollectionsList isDarkMode={false} />;
export const Regular = () => <WishCollectionsList isDarkMode={false} />;
export const Dark = () => <WishCollectionsList isDarkMode />;
export const HideId = () => <WishCollectionsList isDarkMode={false} hideCollectionId={416294} />;
