import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {WishCollection} from 'App/api/records/wish';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import type {AddToCollection} from 'App/store/sheets';
import {isConnectedSelector} from 'App/store/stuff';
import {wishActions} from 'App/store/wish';
import {FlatList, StyleSheet, View} from 'react-native';
import {CollectionRow} from './CollectionRow';

type WishCollectionsListProps = {
  /** The wish list's entry that the chosen collection gets. */
  wishID?: number;
  onAddItemToCollection?: AddToCollection;
  hideCollectionId?: number;
  route?: ActiveRoute;
  isDarkMode?: boolean;
};

/** The collections of the wish list, to choose one. */
export const WishCollectionsList = (props: WishCollectionsListProps) => {
  const {wishID, onAddItemToCollection, hideCollectionId, route} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(isConnectedSelector);
  const wish = useAppSelector(state => state.wish);
  const {collectionsMeta: meta, fetchingWishCollection: isFetching} = wish;
  const shown = (wish.collections ?? Constants.array).filter(({id}) => id !== hideCollectionId);

  const load = (page?: number) => dispatch(wishActions.wishCollectionsRequest(page));
  const loadNext = () => {
    const next = (meta?.currentPage ?? 1) + 1;
    if (meta && !isFetching && isConnected && next <= (meta.pageCount ?? 1)) {
      load(next);
      IvuAnalytics.page(next, route);
    }
  };

  if (!isConnected || (!shown.length && wish.haveCollectionsFailed)) {
    return (
      <View style={styles.failure}>
        <RetryButton isOnlyStub onPress={() => load()} />
      </View>
    );
  }
  if (!shown.length) {
    return <Loader isDarkMode={isDarkMode} />;
  }
  return (
    <FlatList
      data={shown}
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
      refreshing={false}
      onRefresh={() => load()}
      onEndReached={loadNext}
      onEndReachedThreshold={5}
      contentContainerStyle={styles.list}
      testID="collectionItemList"
    />
  );
};

const getKey = ({id}: WishCollection) => String(id);

const styles = StyleSheet.create({list: {paddingBottom: 40}, failure: {height: 400}});
