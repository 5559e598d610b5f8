import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {WishCollection} from 'App/api/records/wish';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {usePrevious} from 'App/helpers/hooks/usePrevious';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import type {AddToCollection} from 'App/store/sheets';
import {isConnectedSelector} from 'App/store/stuff';
import {wishActions} from 'App/store/wish';
import {useEffect} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {CollectionRow} from './CollectionRow';

type WishCollectionsListProps = {
  /** The wish list's entry that the chosen collection gets. */
  wishID?: number;
  onAddItemToCollection?: AddToCollection;
  /** Nothing has been left to choose from. */
  onEmptyItems?: () => void;
  hideCollectionId?: number;
  route?: ActiveRoute;
  isDarkMode?: boolean;
};

/** The collections of the wish list, to choose one. */
export const WishCollectionsList = (props: WishCollectionsListProps) => {
  const {wishID, onAddItemToCollection, onEmptyItems, hideCollectionId, route} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(isConnectedSelector);
  const {collections, collectionsMeta: meta} = useAppSelector(({wish}) => wish);
  const isFetching = useAppSelector(({wish}) => !!wish.fetchingWishCollection);
  const wasFetching = usePrevious(isFetching);
  const shown = (collections ?? Constants.array).filter(({id}) => id !== hideCollectionId);
  const isEmpty = !shown.length;

  useEffect(() => {
    if (wasFetching && !isFetching && isEmpty) {
      onEmptyItems?.();
    }
  }, [wasFetching, isFetching, isEmpty, onEmptyItems]);

  const load = (page?: number) => dispatch(wishActions.wishCollectionsRequest(page));
  const loadNext = () => {
    const next = (meta?.currentPage ?? 1) + 1;
    if (meta && !isFetching && isConnected && next <= (meta.pageCount ?? 1)) {
      load(next);
      IvuAnalytics.page(next, route);
    }
  };

  if (isEmpty) {
    return <Loader isDarkMode={isDarkMode} />;
  }
  if (!isConnected) {
    return (
      <View style={styles.offline}>
        <RetryButton isOnlyStub onPress={() => load()} />
      </View>
    );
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

const styles = StyleSheet.create({list: {paddingBottom: 40}, offline: {height: 400}});
