import type {FilterSelection} from 'App/api/records/itemList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {selectSort} from 'App/store/catalog/sorts';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect, useEffectEvent, useRef, useState} from 'react';

export type ListScreenProps = ScreenProps<'Category'>;

/**
 * The sort and the filters that a list opens with stand in its route, as a link or an address brought
 * them. What the buyer chooses afterwards is written back there, so that the address leads to the same list.
 * False until the first choice is applied.
 */
export const useRouteChoice = (
  {route, navigation}: ListScreenProps,
  sortType: string,
  ownListId?: string,
) => {
  const listId = ownListId ?? route.key;
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const [isApplied, setIsApplied] = useState(false);
  const sort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const selectedFilters: FilterSelection = useAppSelector(state =>
    selectAppliedFilters(state, listId),
  );

  const apply = useEffectEvent(() => {
    if (route.params.sort) {
      dispatch(catalogActions.setSort(route.params.sort, sortType));
    }
    if (route.params.selectedFilters) {
      dispatch(catalogActions.applyFilters(route.params.selectedFilters, listId));
    }
    setIsApplied(true);
  });
  useEffect(() => apply(), []);

  const hasOpened = useRef(false);
  const writeBack = useEffectEvent(() => {
    const {params} = route;
    if (sort !== (params.sort || undefined)) {
      // Goods that a link puts first stand there until the buyer sorts.
      navigation.setParams(hasOpened.current ? {sort, prioritySids: undefined} : {sort});
    }
    hasOpened.current = true;
    if (!isEqual(selectedFilters, params.selectedFilters ?? {})) {
      navigation.setParams({selectedFilters});
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: written when the choice changes, or its list is back in sight
  useEffect(() => {
    if (isApplied && isInSight) {
      writeBack();
    }
  }, [isApplied, isInSight, sort, selectedFilters]);

  return isApplied;
};
