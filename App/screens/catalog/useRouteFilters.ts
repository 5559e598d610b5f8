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
 * user finds it unchanged when they return. Returns false until the values are applied.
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

  const [isSortPending, setIsSortPending] = useState(false);
  // Lists share the sort order, and a page above this one may change it. Apply it again when the
  // user returns.
  if (!isFocused && (isApplied || isSortPending)) {
    setIsApplied(false);
    setIsSortPending(false);
  }

  /**
   * Whether the list has written its sort order to the route. From then on, a route without a sort
   * order means the default one.
   */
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
      // The list underneath notices in a transition that it is covered. Until then, it would adopt
      // the new sort order, so change the order in a transition, too.
      startTransition(() => setIsSortPending(true));
    }
  });
  useEffect(() => {
    if (isFocused) {
      open();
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
      navigation.setParams(hasOpened.current ? {sort, prioritySids: undefined} : {sort});
    }
    hasOpened.current = true;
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
