/*
 * Shows PureItemList in its loaded, loading, empty and failed states, with cards and rows. The
 * factory builds the list object from ready defaults and fixture items, then lays the story's
 * state over them.
 */
import {PureItemList} from 'App/components/itemList/PureItemList';
import type {ItemListData} from 'App/components/itemList/useItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {ListType} from 'App/store/user/state';
import {View} from 'react-native';
import {withItemStatuses} from '../helpers/itemSamples';
import {loadedPages} from '../helpers/loadedPages';
import type {StoryFile} from '../helpers/story';

export default {title: 'PureItemList', decorators: withItemStatuses} satisfies StoryFile;

const {items, meta} = Fixtures.categoryItems;

/**
 * state is spread last, and an explicit undefined counts: items: undefined removes the fixture
 * items, whereas leaving the key out keeps them. Hence Loading and Failed name it, NothingFound
 * passes an empty array, and LoadingMore keeps the first two items.
 */
const show =
  (state: Partial<ItemListData>, customListType: ListType = 'cards') =>
  () => (
    <View style={{height: 760}}>
      <PureItemList
        list={{
          ...loadedPages,
          listId: 'test',
          items,
          meta,
          ...state,
        }}
        customListType={customListType}
        empty={<EmptyData type="emptyItemsWithThisFilters" />}
        shouldShowActions
      />
    </View>
  );

export const Cards = show({});
export const CardsDark = Cards;
export const Rows = show({}, 'row');
export const RowsDark = Rows;
export const Loading = show({items: undefined, isLoading: true, isLoaded: false});
export const LoadingRows = show({items: undefined, isLoading: true, isLoaded: false}, 'row');
export const LoadingMore = show({items: items.slice(0, 2), isLoading: true, isLoadingMore: true});
export const NothingFound = show({items: []});
export const Failed = show({items: undefined, failure: {key: '', page: 1, errors: {}}});
