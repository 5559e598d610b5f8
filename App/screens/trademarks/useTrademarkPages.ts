import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId} from 'App/store/location';
import {trademarkActions} from 'App/store/trademarks';

/** The trademarks with a name like this one, or without a name all that aren't the marketplace's own. */
export const useTrademarkPages = (name?: string) => {
  const dispatch = useAppDispatch();
  const isSearch = name !== undefined;
  const pages = useAppSelector(({trademarks}) => (isSearch ? trademarks.found : trademarks.others));
  const cityId = useAppSelector(getSelectedCityId);
  const question = JSON.stringify([name, cityId]);
  return usePages(pages, {
    question,
    isReady: name !== '',
    load: page => {
      const isExclusive = isSearch ? undefined : false;
      dispatch(trademarkActions.trademarksRequest({page, name, isExclusive, question}));
    },
  });
};
