import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {
  selectDraftFilters,
  selectFiltersAnswer,
  selectOrderedFilters,
} from 'App/store/catalog/filters';
import {selectFiltersQuestion, selectHaveFiltersFailed} from 'App/store/catalog/filtersQuestion';
import {selectGoodsPages} from 'App/store/catalog/itemLists';

/**
 * The filters of a list, in step with what the list was asked for and with what is being chosen. Those on
 * screen stay until the answer comes, and when it fails.
 */
export const useListFilters = (listId: string) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const source = useAppSelector(state => selectGoodsPages(state, listId).source);
  const selectedFilters = useAppSelector(state => selectDraftFilters(state, listId));
  const question = useAppSelector(state => selectFiltersQuestion(state, listId));
  const answer = useAppSelector(state => selectFiltersAnswer(state, listId));
  const hasFailed = useAppSelector(state => selectHaveFiltersFailed(state, listId));

  const load = () => {
    // A list draws what stays at its top twice.
    if (selectFiltersAnswer(getState(), listId).asked !== question) {
      dispatch(
        catalogActions.filtersRequest({...source, itemListID: listId, selectedFilters, question}),
      );
    }
  };
  useInStep(answer, question, load, !!source);
  useRetryWhenOnline(hasFailed ? load : undefined);
  return filters;
};
