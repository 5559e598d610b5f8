import {Sorts} from 'App/components/icons/lists';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {catalogActions} from 'App/store/catalog';
import {selectSort, selectSortName} from 'App/store/catalog/sorts';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';

type SortListProps = {
  /** One of the constants' `sortType`. */
  sortType: string;
  onSortSelected?: (sort: string) => void;
};

/** The order of a list, and a sheet with the others. Lists follow the choice by themselves. */
export const SortList = ({sortType, onSortSelected}: SortListProps) => {
  const dispatch = useAppDispatch();
  const color = useIsDarkMode() ? Colors.white : Colors.grey87;
  const items = useAppSelector(state => selectSort(state, sortType)?.items);
  const selected = useAppSelector(state => selectSortName(state, sortType));
  const [isOpen, setIsOpen] = useState(false);

  const choose = (sort: string) => () => {
    setIsOpen(false);
    if (sort !== selected) {
      dispatch(catalogActions.setSort(sort, sortType));
      onSortSelected?.(sort);
    }
  };

  return items?.length ? (
    <>
      <TouchableOpacity
        activeOpacity={1}
        style={styles.button}
        hitSlop={Metrics.hitSlopSize}
        onPress={() => setIsOpen(true)}
        accessibilityRole="button"
        accessibilityLabel="Сортировка"
        testID="sortList"
      >
        <Sorts color={color} />
        <FText style={[styles.label, {color}]} numberOfLines={1} testID="sortButton">
          {items.find(({name}) => name === selected)?.label}
        </FText>
      </TouchableOpacity>
      <ModalWithList
        visibleModal={isOpen}
        title="Сортировка"
        data={items.map(({name, label}) => ({option: name, label}))}
        selected={selected}
        onPress={choose}
        onPressHideModal={() => setIsOpen(false)}
      />
    </>
  ) : null;
};

const styles = StyleSheet.create({
  button: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  label: {...Fonts.type.bold14, flexShrink: 1},
});
