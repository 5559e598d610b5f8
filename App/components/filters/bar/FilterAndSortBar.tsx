import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {ViewCards, ViewRow} from 'App/components/icons/lists';
import {Separator} from 'App/components/ui/layout/Separator';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectSort} from 'App/store/catalog/sorts';
import {selectListType, userActions} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {FilterButton} from './FilterButton';
import {PopularFilters} from './PopularFilters';
import {SortList} from './SortList';

type FilterAndSortBarProps = {
  /**
   * A value of `Constants.sortType`, or the sort type from `useOwnSort`. Without a sort type, the
   * user can't sort the list.
   */
  sortType?: string;
  /** Id of the list. Without an id, the bar shows no filters. */
  listId?: string;
  /** Shows shortcuts to the most important filters in a second row. */
  withPopularFilters?: boolean;
  hasTopLine?: boolean;
  /** Hides the button that switches between cards and rows. */
  isHideListType?: boolean;
  /** Label of the button that opens the filters. */
  accessibilityLabel?: string;
};

export const FilterAndSortBar = ({sortType, listId, ...props}: FilterAndSortBarProps) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const {route} = usePressOrigin();
  const isRow = useAppSelector(selectListType) === 'row';
  const Icon = isRow ? ViewRow : ViewCards;
  // False if the server has no sort orders for this list.
  const hasSort = useAppSelector(
    state => !!sortType && !!selectSort(state, sortType)?.items?.length,
  );
  const hasContent = hasSort || !!listId || !props.isHideListType;

  const reportSort = (sort: string) => {
    IvuAnalytics.sort(sort, route);
    logEvent('sort', {external: {by: sort}});
  };

  return (
    <View testID="filterAndSortBar">
      {props.hasTopLine && <Separator />}
      <View style={[styles.row, hasContent && styles.filled]}>
        {!!sortType && <SortList sortType={sortType} onSortSelected={reportSort} />}
        <View style={styles.buttons}>
          {!!listId && (
            <FilterButton listId={listId} accessibilityLabel={props.accessibilityLabel} />
          )}
          {!props.isHideListType && (
            <TouchableOpacity
              hitSlop={Metrics.hitSlopCloseButton}
              onPress={() => dispatch(userActions.setListType(isRow ? 'cards' : 'row'))}
              accessibilityRole="button"
              accessibilityLabel={`Сменить вид списка. Текущий вид списка ${isRow ? 'строчный' : 'плиточный'}`}
              testID="changeView"
            >
              <Icon color={theme.text} />
            </TouchableOpacity>
          )}
        </View>
      </View>
      {!!listId && props.withPopularFilters && <PopularFilters listId={listId} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: LAYOUT_INDENT,
    gap: 16,
  },
  filled: {minHeight: 48},
  buttons: {flexDirection: 'row', gap: 20, marginLeft: 'auto'},
});
