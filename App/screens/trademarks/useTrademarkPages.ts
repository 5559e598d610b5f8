import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {trademarkActions} from 'App/store/trademarks';

/** The trademarks with a name like this one, or without a name all that aren't the marketplace's own. */
export const useTrademarkPages = (name?: string) => {
  const dispatch = useAppDispatch();
  const list = useAppSelector(({trademarks}) => (name ? trademarks.found : trademarks.others));
  const isAnswered = !!list.items && list.name === name;
  const load = (page = 1) => {
    const isExclusive = name ? undefined : false;
    dispatch(trademarkActions.trademarksRequest({page, name, isExclusive}));
  };
  return {
    ...list,
    isAnswered,
    load,
    /** What failed is asked for again: the first page of another question, or the next one of this. */
    retry: () => load(isAnswered && list.hasMore ? list.page + 1 : 1),
    loadMore: () => {
      if (isAnswered && list.hasMore && !list.isLoading && !list.hasFailed) {
        load(list.page + 1);
      }
    },
  };
};
