import type {FilterSelection} from 'App/api/records/itemList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {selectSort} from 'App/store/catalog/sorts';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {startTransition, useEffect, useEffectEvent, useRef, useState} from 'react';

export type ListScreenProps = ScreenProps<'Category'>;

/**
 * The sort and the filters that a list opens with stand in its route, as a link or an address brought
 * them. What the buyer chooses afterwards is written back there, so that the address leads to the same list, and
 * whoever comes back to it finds it as he left it. False until that choice is in force.
 */
export const useRouteFilters = (
  {route, navigation}: ListScreenProps,
  sortType: string,
  ownListId?: string,
) => {
  const listId = ownListId ?? route.key;
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const [isApplied, setIsApplied] = useState(false);
  const sort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const selectedFilters: FilterSelection = useAppSelector(state =>
    selectAppliedFilters(state, listId),
  );

  const [isOrderDue, setIsOrderDue] = useState(false);
  // Lists share the order: a page above this one may choose another for itself.
  if (!isFocused && (isApplied || isOrderDue)) {
    setIsApplied(false);
    setIsOrderDue(false);
  }

  const hasOpened = useRef(false);
  const apply = useEffectEvent(() => {
    const {params} = route;
    if (params.sort || hasOpened.current) {
      dispatch(catalogActions.setSort(params.sort || undefined, sortType));
    }
    if (params.selectedFilters && !hasOpened.current) {
      dispatch(catalogActions.applyFilters(params.selectedFilters, listId));
    }
    setIsApplied(true);
  });
  const open = useEffectEvent(() => {
    const {params} = route;
    if (hasOpened.current || !params.sort || params.sort === sort) {
      apply();
    } else {
      // The list below learns in a transition that it is covered: before that it would take over the new order.
      startTransition(() => setIsOrderDue(true));
    }
  });
  useEffect(() => {
    if (isFocused) {
      open();
    }
  }, [isFocused]);
  useEffect(() => {
    if (isOrderDue) {
      apply();
    }
  }, [isOrderDue]);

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
  // biome-ignore lint/correctness/useExhaustiveDependencies: written when the choice changes
  useEffect(() => {
    if (isApplied && isFocused) {
      writeBack();
    }
  }, [isApplied, isFocused, sort, selectedFilters]);

  return isApplied;
};
