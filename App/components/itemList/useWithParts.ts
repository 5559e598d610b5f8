import {TimeDelay} from 'App/config/TimeDelay';
import {useTogetherWithin} from 'App/helpers/hooks/useTogether';
import type {PagesData} from './usePages';

/** The list as if it were still loading, until the parts above it are there, too (`useTogether`). */
export const useWithParts = <List extends PagesData<unknown>>(
  list: List,
  ...parts: boolean[]
): List => useWithPartsWithin(TimeDelay.delay300, list, ...parts);

/** The same for a list that waits longer, so many milliseconds. */
export const useWithPartsWithin = <List extends PagesData<unknown>>(
  patience: number,
  list: List,
  ...parts: boolean[]
): List => {
  const isThere = !!list.items;
  const isDrawn = useTogetherWithin(patience, isThere, ...parts);
  return isThere && !isDrawn
    ? {...list, items: undefined, isAnswered: false, isLoading: true}
    : list;
};
