import {useTogether} from 'App/helpers/hooks/useTogether';
import type {PagesData} from './usePages';

/** The list as if it were still loading, until the parts above it are there, too, and which of them are (`useTogether`). */
export const useWithParts = <List extends PagesData<unknown>, Parts extends boolean[]>(
  list: List,
  ...parts: Parts
): [List, ...Parts] => {
  const isThere = !!list.items;
  const [isDrawn, ...inTime] = useTogether(isThere, ...parts);
  return [
    isThere && !isDrawn ? {...list, items: undefined, isAnswered: false, isLoading: true} : list,
    ...inTime,
  ];
};
