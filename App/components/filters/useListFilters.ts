import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {
  filterPageSelector,
  keepsFilterPage,
  selectFiltersState,
  selectOrderedFilters,
  selectSelectedFiltersByKey,
} from 'App/store/catalog/filters';
import {selectGoodsPages} from 'App/store/catalog/itemLists';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName, selectUserID} from 'App/store/user';
import {useEffect, useEffectEvent} from 'react';

/**
 * The filters of a list, in step with what the list was asked for and with what is being chosen. Those on
 * screen stay until the answer comes, and when it fails.
 */
export const useListFilters = (listId: string) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const isInSight = useIsScreenInSight();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const source = useAppSelector(state => selectGoodsPages(state, listId).source);
  const selectedFilters = useAppSelector(state => selectSelectedFiltersByKey(state, listId));
  const page = useAppSelector(state => filterPageSelector(state)[listId]);
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const userId = useAppSelector(selectUserID);
  const question = JSON.stringify([
    source,
    selectedFilters,
    keepsFilterPage(page, selectedFilters) && page?.id,
    cityId,
    currency,
    userId,
  ]);
  const asked = useAppSelector(state => selectFiltersState(state, listId));

  const keepInStep = useEffectEvent(() => {
    // A list draws what stays at its top twice.
    if (source && selectFiltersState(getState(), listId)?.question !== question) {
      dispatch(
        catalogActions.filtersRequest({...source, itemListID: listId, selectedFilters, question}),
      );
    }
  });
  const isAsked = !source || asked?.question === question;
  useEffect(() => {
    if (isInSight && !isAsked) {
      keepInStep();
    }
  }, [isInSight, isAsked]);

  useRetryWhenOnline(
    asked?.hasFailed ? () => dispatch(catalogActions.retryFilters(listId)) : undefined,
  );
  return filters;
};
