import {useTogether} from 'App/helpers/hooks/useTogether';
import type {PagesData} from './usePages';

/** The list as if it were still loading, until the parts above it are there, too (`useTogether`). */
export const useWithParts = <List extends PagesData<unknown>>(
  list: List,
  ...parts: boolean[]
): List => {
  const isThere = !!list.items;
  const isDrawn = useTogether(isThere, ...parts);
  return isThere && !isDrawn
    ? {...list, items: undefined, isAnswered: false, isLoading: true}
    : list;
};
