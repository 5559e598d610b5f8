import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import type {PagedListData} from './usePagedList';

/**
 * Returns the list as if it were still loading until the parts above it are loaded too. Also
 * returns which parts to render, see `useWaitForParts`.
 */
export const useListWithParts = <List extends PagedListData<unknown>, Parts extends boolean[]>(
  list: List,
  ...parts: Parts
): [List, ...Parts] => {
  const isThere = !!list.items;
  const [isDrawn, ...inTime] = useWaitForParts(isThere, ...parts);
  return [
    isThere && !isDrawn ? {...list, items: undefined, isLoaded: false, isLoading: true} : list,
    ...inTime,
  ];
};
