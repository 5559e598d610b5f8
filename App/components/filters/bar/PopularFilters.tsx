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

/** Returns the most important filters, split into applied and other ones. */
export const getPopularFilters = (filters: CatalogFilter[], applied: FilterSelection) => {
  const isApplied = ({key}: CatalogFilter) => isFilterSet(applied[key]);
  const isUseful = (filter: CatalogFilter) => {
    // Skip the discount filter, and filters that offer no choice.
    if (filter.key === 'has_discount' || hasOnlyOneFilter(filter)) {
      return false;
    }
    if (filter.key === 'has_markdown') {
      const hasMarkedDownItems = !!toList(filter.values)[0]?.selectable;
      return hasMarkedDownItems || isApplied(filter);
    }
    return true;
  };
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
  const switchOn = (filter: CatalogFilter) => {
    const choice = {...applied, [filter.key]: getToggleChoice(filter)};
    dispatch(catalogActions.applyFilters(choice, listId));
  };
  const openValues = ({key: filterKey, values}: CatalogFilter) => {
    const isFullScreen = toList(values).length >= Constants.bigFiltersListSize;
    dispatch(stuffActions.showSwipeModal('OneFilter', {listId, filterKey, isFullScreen}));
  };
  const press = (filter: CatalogFilter) => {
    if (isToggle(filter) && isFilterSet(applied[filter.key])) {
      clear(filter);
      return;
    }
    if (isToggle(filter)) {
      switchOn(filter);
    } else {
      openValues(filter);
    }
    IvuAnalytics.popularFilter(filter.key, route);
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
