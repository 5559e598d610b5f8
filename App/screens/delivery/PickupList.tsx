import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {PickupPoint} from 'App/components/delivery/PickupPoint';
import {useScrollResetOnSearch} from 'App/components/itemList/useScrollReset';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {Constants} from 'App/config/Constants';
import {searchPickupPoints} from 'App/helpers/delivery/pickupFilters';
import {getSortedPickupPoints, type PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {FlashList} from 'App/platform/scrolling/lists';
import {selectSortName} from 'App/store/catalog/sorts';
import {orderSelector} from 'App/store/order/draft';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useDeferredValue, useState} from 'react';
import {StyleSheet, View} from 'react-native';

type PickupListProps = {
  points: PickupPointEntry[];
  onPress: (point: PickupPointEntry, isSearched: boolean) => void;
  onClearFilters: () => void;
};

/** Searchable list of the points on the map, also for users who can't use a map. */
export const PickupList = ({points, onPress, onClearFilters}: PickupListProps) => {
  const bottomInset = useBottomInset();
  const [query, setQuery] = useState('');
  const sort = useAppSelector(state => selectSortName(state, Constants.sortType.pickup));
  const chosenId = useAppSelector(state => orderSelector(state).pickup_point_id);
  // There may be thousands of rows, so render the map and typed text first.
  const deferredPoints = useDeferredValue<PickupPointEntry[] | undefined>(points, undefined);
  const deferredQuery = useDeferredValue(query);
  const list = useScrollResetOnSearch<PickupPointEntry>(deferredQuery);
  const sorted = deferredPoints && getSortedPickupPoints(deferredPoints, sort, chosenId);
  const rows = sorted && searchPickupPoints(sorted, deferredQuery);
  const reset = () => {
    onClearFilters();
    setQuery('');
  };
  return (
    <View style={ApplicationStyles.flex}>
      <View style={styles.search}>
        <SearchField
          value={query}
          placeholder="Поиск по улице, названию"
          withLens
          onChangeText={setQuery}
          onClear={query ? () => setQuery('') : undefined}
          onFocus={() => IvuAnalytics.checkoutPickupPointListClose(['open'])}
          testID="pickupPointSearch"
        />
      </View>
      {rows && (
        <FlashList
          ref={list}
          data={rows}
          renderScrollComponent={SheetScrollView}
          contentContainerStyle={{paddingBottom: bottomInset}}
          // Disable this feature: the list would throw an error when a filter removes the row whose
          // position it maintains.
          maintainVisibleContentPosition={{disabled: true}}
          keyExtractor={({id, pickup_point_id}) => `${id}_${pickup_point_id}`}
          keyboardDismissMode="on-drag"
          renderItem={({item}) => (
            <PickupPoint
              point={item}
              isChosen={item.pickup_point_id === chosenId}
              onPress={() => onPress(item, !!query)}
              testID={`deliveryItem${item.id}_${item.pickup_point_id}`}
            />
          )}
          ListEmptyComponent={<EmptyData type="pickupPointQuery" onPress={reset} />}
          testID="deliveriesScroll"
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  search: {flexDirection: 'row', paddingHorizontal: LAYOUT_INDENT, paddingBottom: 8},
});
