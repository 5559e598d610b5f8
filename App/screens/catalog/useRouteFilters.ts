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

type ApplyOnFocusSettings = {
  isFocused: boolean;
  /** Changes the store to the values in the route. */
  apply: () => void;
  /** Whether `apply` must wait for a React transition. */
  needsTransition: () => boolean;
};

/**
 * Calls `apply` each time the list is focused, if necessary after a React transition. Returns
 * whether the values are applied, which is false while the list is covered.
 */
const useApplyOnFocus = ({isFocused, apply, needsTransition}: ApplyOnFocusSettings) => {
  /** `ready` once the React transition has rendered. Without a transition, `apply` runs at once. */
  const [status, setStatus] = useState<'waiting' | 'ready' | 'applied'>('waiting');
  const isReady = status === 'ready';
  if (!isFocused && status !== 'waiting') {
    setStatus('waiting');
  }

  const applyNow = useEffectEvent(() => {
    apply();
    setStatus('applied');
  });
  const start = useEffectEvent(() => {
    if (needsTransition()) {
      startTransition(() => setStatus('ready'));
    } else {
      applyNow();
    }
  });
  useEffect(() => {
    if (isFocused) {
      start();
    }
  }, [isFocused]);
  useEffect(() => {
    if (isReady) {
      applyNow();
    }
  }, [isReady]);
  return status === 'applied';
};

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
  const {params} = route;
  const listId = ownListId ?? route.key;
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const sort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const selectedFilters: FilterSelection = useAppSelector(state =>
    selectAppliedFilters(state, listId),
  );
  /**
   * Whether the list has written its sort order to the route. From then on, a route without a sort
   * order means the default one.
   */
  const isRouteWritten = useRef(false);

  const isApplied = useApplyOnFocus({
    isFocused,
    apply: () => {
      // Lists with the same `sortType` share one sort order, and another list that covered this one
      // may have changed it. Apply this list's order again when the user returns.
      if (params.sort || isRouteWritten.current) {
        dispatch(catalogActions.setSort(params.sort || undefined, sortType));
      }
      // No other list can change these filters, so apply them only once.
      if (params.selectedFilters && !isRouteWritten.current) {
        dispatch(catalogActions.applyFilters(params.selectedFilters, listId));
      }
    },
    // A link may open this list with another sort order than the list underneath. That list learns
    // only after a React transition that it is covered. Until then, it would write the new order to
    // its own route.
    needsTransition: () => !isRouteWritten.current && !!params.sort && params.sort !== sort,
  });

  const writeBack = useEffectEvent(() => {
    if (sort !== (params.sort || undefined)) {
      // A link can put some items first (`prioritySids`), until the user changes the sort order.
      // The first write isn't a change by the user.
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
