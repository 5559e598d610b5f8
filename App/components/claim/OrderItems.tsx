import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {FlashList} from 'App/platform/scrolling/lists';
import {claimActions, selectOrderItems} from 'App/store/claim';
import {toClaimQueryKey} from 'App/store/claim/state';
import type {SheetParams} from 'App/store/sheets';
import {StyleSheet, View} from 'react-native';
import {ItemBaseInfoView} from './ItemBaseInfoView';
import {useFreshPagedList} from './useFreshPagedList';

export const OrderItems = ({orderId}: SheetParams['OrderItems']) => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(state => selectOrderItems(state, orderId));
  const load = (page: number) => dispatch(claimActions.getOrderItemsRequest({orderId, page}));
  const list = useFreshPagedList(pages, {queryKey: toClaimQueryKey(), load});
  const {items, failure, hasFailedUpdate, isLoadingMore, loadMore, retry} = list;
  const renderEnd = () => {
    if (failure && !hasFailedUpdate) {
      return (
        <View style={styles.failure}>
          <RetryButton onPress={retry} isOnlyStub />
        </View>
      );
    }
    return isLoadingMore || !items ? <Loader /> : null;
  };
  return (
    <View style={styles.sheet}>
      <FlashList
        data={items}
        keyExtractor={({id}) => id}
        renderItem={({item}) => <ItemBaseInfoView item={item} testID={item.id} />}
        renderScrollComponent={SheetScrollView}
        onEndReached={loadMore}
        ListFooterComponent={renderEnd()}
        testID="claimOrderItemsScrollView"
      />
    </View>
  );
};

const styles = StyleSheet.create({sheet: {flex: 1}, failure: {height: 465}});
