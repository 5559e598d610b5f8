import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {ViewCards, ViewRow} from 'App/components/icons/lists';
import {Separator} from 'App/components/ui/layout/Separator';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {selectListType, userActions} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {SortList} from './SortList';

type FilterAndSortBarProps = {
  /** Whose order it shows: one of the constants' `sortType`. */
  sortType: string;
  hasTopLine?: boolean;
  /** For a list that has only one look. */
  isHideListType?: boolean;
};

/** Above a list of goods: its order, and how they are laid out. */
export const FilterAndSortBar = (props: FilterAndSortBarProps) => {
  const {sortType, hasTopLine, isHideListType} = props;
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const {route} = usePressOrigin();
  const isRow = useAppSelector(selectListType) === 'row';
  const Icon = isRow ? ViewRow : ViewCards;

  const reportSort = (sort: string) => {
    IvuAnalytics.sort(sort, route);
    logEvent('sort', {external: {by: sort}});
  };

  return (
    <View style={styles.bar} testID="filterAndSortBar">
      {hasTopLine && <Separator />}
      <View style={styles.row}>
        <SortList sortType={sortType} onSortSelected={reportSort} />
        {!isHideListType && (
          <TouchableOpacity
            style={styles.switch}
            hitSlop={Metrics.hitSlopCloseButton}
            onPress={() => dispatch(userActions.setListType(isRow ? 'cards' : 'row'))}
            accessibilityRole="button"
            accessibilityLabel={`Сменить вид списка. Текущий вид списка ${isRow ? 'строчный' : 'плиточный'}`}
            testID="changeView"
          >
            <Icon color={isDarkMode ? Colors.white : Colors.grey87} />
          </TouchableOpacity>
        )}
      </View>
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  bar: {backgroundColor: isDarkMode ? Colors.grey87 : Colors.white},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: LAYOUT_INDENT,
    gap: 16,
  },
  switch: {marginLeft: 'auto'},
}));
