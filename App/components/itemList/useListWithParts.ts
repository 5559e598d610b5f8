import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import type {PagedListData} from './usePagedList';

/**
 * Shows the list as loading until the parts above it have loaded too, but not for long: see
 * `useWaitForParts`. Returns the list, followed by whether to render each part.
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
