import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import type {PagedListData} from './usePagedList';

/**
 * Returns the list as if it were still loading until the parts above it are loaded too, but not for
 * long. Also returns which parts to render, see `useWaitForParts`.
 */
export const useListWithParts = <List extends PagedListData<unknown>, Parts extends boolean[]>(
  list: List,
  ...parts: Parts
): [List, ...Parts] => {
  const isLoaded = !!list.items;
  const [isRendered, ...visibleParts] = useWaitForParts(isLoaded, ...parts);
  return [
    isLoaded && !isRendered ? {...list, items: undefined, isLoaded: false, isLoading: true} : list,
    ...visibleParts,
  ];
};
