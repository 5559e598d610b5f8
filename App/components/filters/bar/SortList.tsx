import {Sorts} from 'App/components/icons/lists';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {described} from 'App/platform/described';
import {catalogActions} from 'App/store/catalog';
import {selectSort, selectSortItem} from 'App/store/catalog/sorts';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {useEffect} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';

/** Current sort order of a list. A press opens the sheet with all sort orders. */
export const SortList = (props: SheetParams['Sort']) => {
  const {sortType, activeSort} = props;
  const dispatch = useAppDispatch();
  const color = useTheme().text;
  const isLoaded = useAppSelector(state => !!selectSort(state, sortType)?.items?.length);
  const selected = useAppSelector(state => selectSortItem(state, sortType, activeSort));

  useEffect(() => {
    if (!isLoaded) {
      dispatch(catalogActions.sortListRequest());
    }
  }, [dispatch, isLoaded]);

  return isLoaded ? (
    <TouchableOpacity
      activeOpacity={1}
      style={styles.button}
      hitSlop={Metrics.hitSlopSize}
      onPress={() => dispatch(stuffActions.showSwipeModal('Sort', props))}
      accessibilityRole="button"
      accessibilityLabel="Сортировка"
      {...described(selected?.label)}
      testID="sortList"
    >
      <Sorts color={color} />
      <FText style={[styles.label, {color}]} numberOfLines={1} testID="sortButton">
        {selected?.label}
      </FText>
    </TouchableOpacity>
  ) : null;
};

const styles = StyleSheet.create({
  button: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  label: {...Fonts.type.bold14, flexShrink: 1},
});
