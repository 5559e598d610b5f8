import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {
  filterPageSelector,
  keepsFilterPage,
  selectDraftFilters,
  selectFiltersAnswer,
  selectOrderedFilters,
} from 'App/store/catalog/filters';
import {selectGoodsPages} from 'App/store/catalog/itemLists';
import {getSelectedCityId} from 'App/store/location';
import {selectBuyer, selectCurrencyName} from 'App/store/user';

/**
 * The filters of a list, in step with what the list was asked for and with what is being chosen. Those on
 * screen stay until the answer comes, and when it fails.
 */
export const useListFilters = (listId: string) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const source = useAppSelector(state => selectGoodsPages(state, listId).source);
  // The buyer himself changes what there is to filter.
  const wishCount = useAppSelector(state =>
    source?.isWish ? selectGoodsPages(state, listId).meta?.totalCount : undefined,
  );
  const selectedFilters = useAppSelector(state => selectDraftFilters(state, listId));
  const page = useAppSelector(state => filterPageSelector(state)[listId]);
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const buyer = useAppSelector(selectBuyer);
  const question = JSON.stringify([
    source,
    selectedFilters,
    keepsFilterPage(page, selectedFilters) && page?.id,
    cityId,
    currency,
    buyer,
    wishCount,
  ]);
  const answer = useAppSelector(state => selectFiltersAnswer(state, listId));

  const load = () => {
    // A list draws what stays at its top twice.
    if (selectFiltersAnswer(getState(), listId).asked !== question) {
      dispatch(
        catalogActions.filtersRequest({...source, itemListID: listId, selectedFilters, question}),
      );
    }
  };
  useInStep(answer, question, load, !!source);
  useRetryWhenOnline(answer.hasFailed ? load : undefined);
  return filters;
};
