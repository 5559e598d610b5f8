import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {type CollectionRecord, CollectionRow} from 'App/components/wish/CollectionRow';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import {FlatList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {selectIsComparisonChanging} from 'App/store/catalog/comparison';
import {toComparisonKey} from 'App/store/catalog/state';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';
import {useComparisonLists} from './useComparisonLists';
import {useRemoveComparison} from './useRemoveComparison';

/** Category with compared items. Faded while its removal is pending. */
const ComparisonRow = ({item}: {item: CollectionRecord}) => {
  const dispatch = useAppDispatch();
  const remove = useRemoveComparison();
  // A whole list has a pending change only while it is being removed.
  const isBeingRemoved = useAppSelector(state =>
    selectIsComparisonChanging(state, toComparisonKey(item.id)),
  );
  return (
    <View style={isBeingRemoved && styles.leaving}>
      <CollectionRow
        item={item}
        onPress={category =>
          dispatch(stuffActions.handlerAction('comparisonItemNavigate', {category}))
        }
        onPressIcon={({id}) => remove(id)}
      />
      <Separator />
    </View>
  );
};

/** Categories in which the user compares items. */
const ComparisonListScreen = () => {
  const bottomInset = useBottomInset();
  const {lists, hasFailed, load} = useComparisonLists();
  /** Reloads the list, because the user may have compared items on the website in the meantime. */
  const refresh = () => {
    if (lists) {
      load();
    }
  };
  useOnScreenFocus(refresh);
  useOnForeground(refresh);

  const renderContent = () => {
    if (!lists) {
      return hasFailed ? <RetryButton onPress={load} /> : <Loader style={ApplicationStyles.flex} />;
    }
    return lists.length ? (
      <FlatList
        data={lists}
        keyExtractor={({id}) => String(id)}
        renderItem={({item}) => <ComparisonRow item={item} />}
        contentContainerStyle={{paddingBottom: bottomInset}}
        refreshControl={<RefreshControl refreshing={false} onRefresh={load} />}
        testID="comparisonListScreen"
      />
    ) : (
      <EmptyData type="comparison" />
    );
  };
  return <Page>{renderContent()}</Page>;
};

const styles = StyleSheet.create({leaving: {opacity: 0.4, pointerEvents: 'none'}});

export default ComparisonListScreen;
