import {useListFilters} from 'App/components/filters/useListFilters';
import {Filters} from 'App/components/icons/lists';
import {Dot} from 'App/components/icons/signs';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {
  filterCountSelector,
  filterPageSelector,
  selectAppliedFilters,
} from 'App/store/catalog/filters';
import {stuffActions} from 'App/store/stuff';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, TouchableOpacity} from 'react-native';

type FilterButtonProps = {listId: string; accessibilityLabel?: string};

export const FilterButton = ({
  listId,
  accessibilityLabel = 'Показать фильтры',
}: FilterButtonProps) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const filters = useListFilters(listId);
  const hasAppliedFilters = useAppSelector(
    state => Object.keys(selectAppliedFilters(state, listId)).length > 0,
  );
  /** Whether the list shows a ready-made selection of filters. */
  const hasFilterPage = useAppSelector(
    state => filterCountSelector(filters, filterPageSelector(state)[listId]?.filters) > 0,
  );
  return filters.length ? (
    <TouchableOpacity
      hitSlop={Metrics.hitSlopCloseButton}
      onPress={() => dispatch(stuffActions.showSwipeModal('Filters', {listId}))}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      testID="filter"
    >
      <Filters color={theme.text} />
      {(hasAppliedFilters || hasFilterPage) && <Dot style={styles.dot} />}
    </TouchableOpacity>
  ) : null;
};

const styles = StyleSheet.create({dot: {position: 'absolute', top: -2, right: -2}});
