import type {SortItem} from 'App/api/records/list';
import {Checkmark} from 'App/components/icons/signs';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {catalogActions} from 'App/store/catalog';
import {getSortValue, selectSort, selectSortItem} from 'App/store/catalog/sorts';
import type {SheetParams} from 'App/store/sheets';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableHighlight, View} from 'react-native';

/**
 * Content of the sheet with the sort orders of a list. Saves the selected order in the store, where
 * the list reads it.
 */
export const ModalSort = ({sortType, activeSort, onSortSelected}: SheetParams['Sort']) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const isOffline = useAppSelector(selectIsOffline);
  const items = useAppSelector(state => selectSort(state, sortType)?.items);
  const selected = useAppSelector(state => selectSortItem(state, sortType, activeSort));

  const choose = (item: SortItem) => {
    dispatch(stuffActions.hideSwipeModal());
    if (item === selected) {
      return;
    }
    if (isOffline) {
      dispatch(showOffline());
      return;
    }
    const sort = getSortValue(item);
    dispatch(catalogActions.setSort(sort, sortType));
    onSortSelected?.(sort);
  };

  return (
    <SheetScrollView showsVerticalScrollIndicator={false} accessibilityRole="radiogroup">
      {items?.map(item => (
        <TouchableHighlight
          key={item.name}
          activeOpacity={0.6}
          underlayColor={isDarkMode ? Colors.grey76 : Colors.grey4}
          onPress={() => choose(item)}
          accessibilityRole="radio"
          accessibilityLabel={item.label}
          aria-checked={item === selected}
          // Set `accessibilityState`, because `TouchableHighlight` ignores `aria-checked` on
          // phones.
          accessibilityState={{checked: item === selected}}
          testID={`modalSort-${item.label}`}
        >
          <View style={ApplicationStyles.choiceRow}>
            <FText style={styles.label}>{item.label}</FText>
            {item === selected && <Checkmark color={styles.label.color} />}
          </View>
        </TouchableHighlight>
      ))}
    </SheetScrollView>
  );
};

const useStyles = themed(theme => ({
  label: {...Fonts.type.base14, flex: 1, color: theme.text},
}));
