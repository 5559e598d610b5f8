import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectOrderedFilters} from 'App/store/catalog/filters';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {CATEGORY_TREE} from './controls/FilterName';
import {FiltersCategory} from './controls/FiltersCategory';
import {FilterValuesModal} from './FilterValuesModal';
import {useFilterChoice} from './useFilterChoice';

/**
 * Content of the sheet with one filter of a list. The list changes as soon as the user confirms the
 * selection.
 */
export const OneFilter = ({listId, filterKey}: SheetParams['OneFilter']) => {
  const dispatch = useAppDispatch();
  const filter = useAppSelector(state =>
    selectOrderedFilters(state, listId).find(({key}) => key === filterKey),
  );
  const {selection, isBusy, hasFailed, retry, change, apply} = useFilterChoice(listId);
  const onClose = () => {
    dispatch(stuffActions.hideSwipeModal());
  };
  if (!filter) {
    return null;
  }
  return filterKey === CATEGORY_TREE ? (
    <FiltersCategory
      filter={filter}
      isBusy={isBusy}
      hasFailed={hasFailed}
      onRetry={retry}
      onChange={ids => change({[filterKey]: ids})}
      onDone={() => apply()}
      onClose={onClose}
    />
  ) : (
    <FilterValuesModal
      filter={filter}
      chosen={selection[filterKey]}
      onDone={chosen => apply({...selection, [filterKey]: chosen})}
      onClose={onClose}
    />
  );
};
