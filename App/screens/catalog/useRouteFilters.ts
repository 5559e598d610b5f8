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
 * Applies the sort order and the filters in a list's route, which come from a link or the browser's
 * URL. Writes the user's changes back to the route, so that the URL leads to the same list and the
 * user finds it unchanged when they return. Returns false until the values are applied. Pass
 * `ownListId` if the list's id isn't the key of the route.
 */
export const useRouteFilters = (
  {route, navigation}: ListScreenProps,
  sortType: string,
  ownListId?: string,
) => {
  const listId = ownListId ?? route.key;
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const sort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const selectedFilters: FilterSelection = useAppSelector(state =>
    selectAppliedFilters(state, listId),
  );

  /**
   * Whether the route's values are applied. `pending` means that a React transition applies them.
   */
  const [status, setStatus] = useState<'waiting' | 'pending' | 'applied'>('waiting');
  const isApplied = status === 'applied';
  const isSortPending = status === 'pending';
  // All lists share one sort order, and another list that covers this one may change it. Apply this
  // list's order again when the user returns.
  if (!isFocused && status !== 'waiting') {
    setStatus('waiting');
  }

  /**
   * Whether the list has written its sort order to the route. From then on, a route without a sort
   * order means the default one.
   */
  const isRouteWritten = useRef(false);
  const apply = useEffectEvent(() => {
    const {params} = route;
    if (params.sort || isRouteWritten.current) {
      dispatch(catalogActions.setSort(params.sort || undefined, sortType));
    }
    // Other lists have their own filters, so these only have to be applied once.
    if (params.selectedFilters && !isRouteWritten.current) {
      dispatch(catalogActions.applyFilters(params.selectedFilters, listId));
    }
    setStatus('applied');
  });
  const applyOnFocus = useEffectEvent(() => {
    const {params} = route;
    const hasOpenedWithOtherSort = !isRouteWritten.current && !!params.sort && params.sort !== sort;
    if (hasOpenedWithOtherSort) {
      // Change the shared sort order in a React transition. A list underneath also learns in a
      // transition that it is covered. With an earlier change, it would take this sort order for
      // its own.
      startTransition(() => setStatus('pending'));
    } else {
      apply();
    }
  });
  useEffect(() => {
    if (isFocused) {
      applyOnFocus();
    }
  }, [isFocused]);
  useEffect(() => {
    if (isSortPending) {
      apply();
    }
  }, [isSortPending]);

  const writeBack = useEffectEvent(() => {
    const {params} = route;
    if (sort !== (params.sort || undefined)) {
      // Items that a link puts first stay there until the user changes the sort order.
      navigation.setParams(isRouteWritten.current ? {sort, prioritySids: undefined} : {sort});
    }
    isRouteWritten.current = true;
    if (!isEqual(selectedFilters, params.selectedFilters ?? {})) {
      navigation.setParams({selectedFilters});
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: write the route when the user changes the values
  useEffect(() => {
    if (isApplied && isFocused) {
      writeBack();
    }
  }, [isApplied, isFocused, sort, selectedFilters]);

  return isApplied;
};
