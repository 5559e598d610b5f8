import type {WishCollection} from 'App/api/records/wish';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {FlatList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import type {AddToCollection} from 'App/store/sheets';
import {StyleSheet, View} from 'react-native';
import {CollectionRow} from './CollectionRow';
import type {useWishCollections} from './useWishCollections';

type WishCollectionsListProps = {
  collections: ReturnType<typeof useWishCollections>;
  /** The item's entry in the favourites, which is added to the selected collection. */
  wishID?: number;
  onAddItemToCollection?: AddToCollection;
  hideCollectionId?: number;
  isDarkMode?: boolean;
};

export const WishCollectionsList = (props: WishCollectionsListProps) => {
  const {collections, wishID, onAddItemToCollection, hideCollectionId} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const {items = [], failure, retry, refresh, loadMore} = collections;
  const visibleCollections = items.filter(({id}) => id !== hideCollectionId);

  if (!visibleCollections.length && failure) {
    return (
      <View style={styles.failure}>
        <RetryButton isOnlyStub onPress={retry} />
      </View>
    );
  }
  if (!visibleCollections.length) {
    return <Loader isDarkMode={isDarkMode} />;
  }
  return (
    <FlatList
      data={visibleCollections}
      keyExtractor={getKey}
      renderItem={({item}) => (
        <>
          <CollectionRow
            item={item}
            onPress={({id, name}) => onAddItemToCollection?.(id, name, wishID)}
          />
          <Separator />
        </>
      )}
      refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
      onEndReached={loadMore}
      onEndReachedThreshold={5}
      contentContainerStyle={styles.list}
      testID="collectionItemList"
    />
  );
};

const getKey = ({id}: WishCollection) => String(id);

const styles = StyleSheet.create({
  list: {paddingBottom: 40},
  failure: {height: 400, flexShrink: 1},
});
