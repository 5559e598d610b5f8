import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CatalogFilter} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {Chips} from 'App/components/ui/buttons/Chips';
import {Constants} from 'App/config/Constants';
import {getToggleChoice, hasOnlyOneFilter, isToggle} from 'App/helpers/catalog/catalogFilters';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toList} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {
  isFilterSet,
  selectAppliedFilters,
  selectFiltersQuery,
  selectOrderedFilters,
} from 'App/store/catalog/filters';
import {selectHaveFiltersFailed} from 'App/store/catalog/filtersQueryKey';
import {stuffActions} from 'App/store/stuff';
import {partition} from 'es-toolkit/array/partition';
import {StyleSheet, View} from 'react-native';
import {ChipStrip} from './ChipStrip';

const MAX_COUNT = 8;

/**
 * Returns the most important filters, split into applied and other ones. Skips the discount filter,
 * which has its own place. Also skips the filter for marked-down items if it isn't applied and
 * there are no such items.
 */
export const getPopularFilters = (filters: CatalogFilter[], applied: FilterSelection) => {
  const isApplied = ({key}: CatalogFilter) => isFilterSet(applied[key]);
  const isUseful = (filter: CatalogFilter) =>
    filter.key !== 'has_discount' &&
    !hasOnlyOneFilter(filter) &&
    (filter.key !== 'has_markdown' || isApplied(filter) || !!toList(filter.values)[0]?.selectable);
  return partition(filters.filter(isUseful).slice(0, MAX_COUNT), isApplied);
};

/**
 * Shortcuts to the filters of a list. A toggle applies immediately, other filters open their
 * values.
 */
export const PopularFilters = ({listId}: {listId: string}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const applied = useAppSelector(state => selectAppliedFilters(state, listId));
  const isPending = useAppSelector(
    state => !selectFiltersQuery(state, listId).data && !selectHaveFiltersFailed(state, listId),
  );
  const [chosen, others] = getPopularFilters(filters, applied);

  const clear = ({key}: CatalogFilter) =>
    dispatch(catalogActions.clearFiltersItemList(listId, key));
  const press = (filter: CatalogFilter) => {
    const {key} = filter;
    if (isToggle(filter) && isFilterSet(applied[key])) {
      clear(filter);
      return;
    }
    if (isToggle(filter)) {
      const choice = {...applied, [key]: getToggleChoice(filter)};
      dispatch(catalogActions.applyFilters(choice, listId));
    } else {
      const isFullScreen = toList(filter.values).length >= Constants.bigFiltersListSize;
      dispatch(stuffActions.showSwipeModal('OneFilter', {listId, filterKey: key, isFullScreen}));
    }
    IvuAnalytics.popularFilter(key, route);
  };

  if (isPending) {
    // Reserve the height, so that the items below don't move when the shortcuts appear.
    return <View style={styles.placeholder} />;
  }
  return chosen.length || others.length ? (
    <ChipStrip frontKeys={chosen.map(({key}) => key).join()} testID="popularFiltersCarousel">
      {[...chosen, ...others].map(filter => {
        const isOn = chosen.includes(filter);
        return (
          <Chips
            key={filter.key}
            type="round"
            title={filter.name}
            item={filter}
            isSelected={isOn}
            onPress={press}
            onPressCross={isOn ? clear : undefined}
            testID={isOn ? `selected-${filter.name}` : filter.name}
            testIDCross="cancelFilterButton"
          />
        );
      })}
    </ChipStrip>
  ) : null;
};

const styles = StyleSheet.create({
  placeholder: {height: 40},
});
